#include <gtest/gtest.h>

#include "engine/text/line_breaks.h"

TEST(line_breaks, follow_the_rules_of_each_language) {
    set_unbroken_words("เรน รูน ดาเมจ 宝箱 宝箱怪 최대_HP");
    // "|" marks a break opportunity.
    for (std::string wanted : {
             "Place, |turn |and |merge: |well-|known |things", "from |-3 |to |1.5 |(100%)",
             "Attaque ! |« Vraiment » ? |Oui",              // French spaced punctuation stays with its word
             "배낭을 |정리하세요",                          // Korean breaks at its spaces only
             "「戦闘力」を|上げよう。|ちょっと|待って…ね",  // Japanese breaks between phrases
             "バトル中は|大ミミックの|会心|ダメージが|ポケットの|お城に|効きます",
             "歩く|人から|受け取った|贈り物と|買い物", "兵士の|カバンです",
             "战|斗|力|1.24K，|“整|理”|背|包|（真|的！）",
             "กระเป๋า|เป้|เป็น|ตาราง|เล็ก ๆ |ที่|ผู้|เล่น|วาง",  // Thai has no spaces between words
             "รับ|ดาเมจ|จาก|เรน|และ|ครู|นก|ของ|เรน!",     // nor are its names in the dictionary
             "残り|12回|（3秒ごと）",                   // a number stays with its counter
             "剩|余|12次", "宝箱怪|的|宝箱",            // listed words stay whole
             "병사 |최대 HP의 |5%",                     // and so do terms
             "1\u00a0000 |Gold",                        // held together
         }) {
        std::string text;
        for (char each : wanted) {
            if (each != '|') text += each;
        }
        std::string found;
        auto breaks = find_line_breaks(text);
        for (size_t i = 0; i < text.size(); ++i) {
            if (breaks[i] > line_break::IN_PHRASE) found += '|';
            found += text[i];
        }
        EXPECT_EQ(found, wanted);
    }
}
