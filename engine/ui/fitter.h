#pragma once
#include "engine/ui/arranger.h"

// Makes its rectangle as large as what it shows: its layout, its text or its picture. Only along the axes for
// which nobody gave a size, so giving one ends the fitting there:
//
//     <column width="400"/>                                      as high as its children
//     <text text="@HINT"> <with component="fitter"/> </text>     as large as its text
//
// Rows, columns and grids bring one along. In a layout it leaves the size to that one, which goes by the same
// wishes.
class fitter : public arranger {
  protected:
    void arrange() override;
};
