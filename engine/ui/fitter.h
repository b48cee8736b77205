#pragma once
#include "engine/ui/arranger.h"

// Sizes its rectangle to its layout, text or picture, along the axes that have no explicit size:
//
//     <column width="400"/>                                      as high as its children
//     <text text="@HINT"> <with component="fitter"/> </text>     as large as its text
//
// Rows, columns and grids include one. Inside a layout, that layout sets the size instead.
class fitter : public arranger {
  protected:
    void arrange() override;
};
