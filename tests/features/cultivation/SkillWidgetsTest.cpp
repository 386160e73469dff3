/*
 * Shows a slot, a mini tip and a description row on one host view, and the item tip on its own,
 * and compares what they display with the game state behind them. A test gives slots, role or
 * table rows first, because the widgets read that state when they are shown or refreshed. Skill
 * descriptions follow one rule: numbers scaled by a level are coloured and put into the skill's
 * text. The level is the role's for the mini tip and the seat's for the item tip.
 */
#include "config/define/CommonEnum.h"
#include "config/records/NewItemPo.h"
#include "config/records/NewSkillPo.h"
#include "features/cultivation/SkillProxy.h"
#include "features/cultivation/widgets/RoleWuXueSlot.h"
#include "features/cultivation/widgets/SkillInfoDesItem.h"
#include "features/items/PropTip.h"
#include "features/items/PropTipPane.h"
#include "features/martial/widgets/WuXueIcon.h"
#include "hud/skillbar/SkillMiniTipsView.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EditRow.h"
#include "tests/GiveTables.h"
#include "tests/features/cultivation/CultivationTest.h"
#include "ui/UIManager.h"
#include "ui/Widgets.h"

namespace G::skill_widgets_test {

struct Host : BaseUIView {
  Ref<RoleWuXueSlot> slot;
  Ref<SkillMiniTipsView> miniTip;
  Ref<SkillInfoDesItem> row;

  // Each name is a node of the template that ShowHost registers, so the two have to change
  // together.
  void Fields(Binder& b) override {
    BaseUIView::Fields(b);
    b.Part(slot, "Slot");
    b.Part(miniTip, "MiniTip");
    b.Part(row, "Row");
  }
};

class SkillWidgets : public CultivationTest {
 protected:
  static constexpr int kDodge = 301026, kRage = 301031;  // 3.5 and 30 seconds; rage does 500 and 20 for each level

  static Ref<Host> ShowHost() {
    engine::Register<Host>({"Template/SkillWidgetsHost"}, "SkillWidgetsHost");
    const auto host = UIManager::ShowUI<Host>({.path = "Template/SkillWidgetsHost"});
    host->slot->Node().ToLast();  // so that a finger meets it
    return host;
  }
  // The colour repeats the ff0000 that the tests write into descripParam.
  static std::string RageText(int damage) {
    return Format(Find<NewSkillPo>(kRage)->descrip(), Format("<color=#ff0000>{0}</color>", damage));
  }
};

TEST_F(SkillWidgets, ASlotMarksTheStateOfItsPlace) {
  constexpr auto kOuter = CommonEnum::PropSubType::WaiGongWuXue, kInner = CommonEnum::PropSubType::NeiGongWuXue;
  GiveSlots({{1, TestBook{.id = 1}}, {2, TestBook{.id = 2}}, {3}});
  // An answer for a book without a star turns slot 2 to NOSTUDY, which brings the hint. Slot 1,
  // filled by the list alone, shows no mark.
  Receive(msg::S2CAddSkillInPosition{.positionId = 2, .id = 2});
  GiveMeridians({{1}, {4, TestBook{.id = 3, .item = TestBook::kInner}}});
  const auto slot = ShowHost()->slot;
  const auto icon = slot->wuxueIcon;
  const auto mark = [](const Ref<Image>& image, const char* name) {
    return std::string(image->Node().Active() ? name : "");
  };
  // Marks are joined in a fixed order and keep their trailing blank, hence "lock mask ". Places
  // that weren't given, outer 4 and inner 2, are locked; open but empty ones show the add sign.
  const std::tuple<CommonEnum::PropSubType, int, std::string> cases[] = {
      {kOuter, 1, ""},         {kOuter, 2, "hint"},       {kOuter, 3, "mask add"}, {kOuter, 4, "lock mask "},
      {kInner, 1, "mask add"}, {kInner, 2, "lock mask "}, {kInner, 4, ""}};
  for (const auto& [kind, index, marks] : cases) {
    slot->subType = kind;
    slot->Index = index;
    slot->RefreshWuXueSlot();
    EXPECT_EQ(mark(icon->imgItemLock, "lock ") + mark(icon->imgMask, "mask ") + mark(icon->imgAdd, "add") +
                  mark(slot->imgHint, "hint"),
              marks);
  }

  // The refresh left the name hidden although inner place 4 holds an art. It appears once vo is
  // set and UpdateIcon has run.
  EXPECT_FALSE(slot->imgNameBg->Node().Active());
  slot->vo = meridians.dictJingMai.At(4)->wuxueVo;
  slot->UpdateIcon();
  EXPECT_TRUE(slot->imgNameBg->Node().Active());
  EXPECT_EQ(std::pair(slot->txtName->GetText(), icon->wuXueVo), std::pair(slot->vo->po->name().Text(), slot->vo));
  int pressed = 0;
  // The press lands on the icon and must reach the slot's own action. Index is still 4 from the
  // last case.
  slot->SetOnClickAction([&](RoleWuXueSlot& place) { pressed = place.Index; });
  Press(icon);
  EXPECT_EQ(pressed, 4);
}

TEST_F(SkillWidgets, DescriptionsFillInTheirNumbers) {
  GiveAttributes({{18, 2000}});
  GiveTexts(R"([501, "{0};{1}"])");
  using enum SkillProxy::HealShare;
  // The level is 5. Kind 1 grows by level, 10 + 5 * 0.5 = 12.5, and kind 3 is copied as written.
  // Kind 2 takes a share of attribute 18 in ten-thousandths: 2000 * 1.5 + 7 + 5 * 2 = 3017 when
  // fixed, or 2000 * (1.5 + 5 * 0.1) + 17 = 4017 when it grows. FixedIfWhole goes by the spelling,
  // so 15000.0 still grows. The unknown kind 9 is skipped and takes no place, which leaves {1}
  // unfilled.
  const std::tuple<std::string, SkillProxy::HealShare, std::string> cases[] = {
      {"", Grows, "{0};{1}"},
      {"a|1|10|0.5,b|3|30%", Grows, "<color=#a>12.5</color>;<color=#b>30%</color>"},
      {"a|9|1,b|2|15000|1000|7|2", FixedIfWhole, "<color=#b>3017</color>;{1}"},
      {"b|2|15000.0|1000|7|2", FixedIfWhole, "<color=#b>4017</color>;{1}"},
      {"b|2|15000|1000|7|2", Grows, "<color=#b>4017</color>;{1}"}};
  for (const auto& [numbers, healing, text] : cases) {
    GiveTable<NewSkillPo>(R"([1, 0, "", 501, ")" + numbers + R"("])");
    EXPECT_EQ(SkillProxy::Describe(Find<NewSkillPo>(1), 5, healing), text);
  }
}

TEST_F(SkillWidgets, TheMiniTipTellsOfAKnownSkillAtTheRolesLevel) {
  GiveRole({.level = 3});
  EditRow<NewSkillPo>(kRage).descripParam = "ff0000|1|500|20";
  const auto tip = ShowHost()->miniTip;
  // Hidden first, so that the test can see ShowSkill turn the tip on.
  tip->Node().SetActive(false);
  tip->ShowSkill(0);
  EXPECT_FALSE(tip->Node().Active());
  tip->ShowSkill(kRage);
  EXPECT_TRUE(tip->Node().Active());
  // At role level 3 the damage is 500 + 3 * 20 = 560.
  EXPECT_EQ(std::tuple(tip->txtName->GetText(), tip->txtCD->GetText(), tip->txtDes->GetText()),
            std::tuple(Find<NewSkillPo>(kRage)->name().Text(), Format(TextOf(21801030), 30), RageText(560)));
}

TEST_F(SkillWidgets, TheItemTipTellsOfASkillAtItsSeatsLevel) {
  EditRow<NewSkillPo>(kRage).descripParam = "ff0000|1|500|20";
  // This puts kRage on a seat at level 7, so its damage is 500 + 7 * 20 = 640.
  Receive(ProtocolOut::CMD_SKILLPOSITION_INFO, std::int16_t{1}, Varint{2}, Varint{7}, Varint{kRage});
  const auto block = [](int i) { return View<PropTip>()->right->content->Child(i)->Get<Text>()->GetText(); };
  PropTip::Show(TipContent::Skill, Find<NewSkillPo>(kRage));
  EXPECT_EQ(block(1), RageText(640));
  EXPECT_TRUE(View<PropTip>()->imgSkillEquipedRight->Node().Active());
  PropTip::Show(TipContent::Skill, Find<NewSkillPo>(kDodge));
  // The tip keeps the half second. kDodge sits on no seat, so its equipped mark is off.
  EXPECT_EQ(block(3), TextOf(21801644) + "3.5" + TextOf(21800014));
  EXPECT_FALSE(View<PropTip>()->imgSkillEquipedRight->Node().Active());
}

TEST_F(SkillWidgets, ADescriptionRowGrowsWithItsLines) {
  const auto row = ShowHost()->row;
  row->SetData(New<SkillInfoDesDataVO>("Title", "a"));
  const float line = row->m_TxtDesc->Box().Height();
  // The text holds a backslash and an n, which the row turns into a real line break. Its height is
  // then two measured lines and a fixed 33.
  row->SetData(New<SkillInfoDesDataVO>("Title", "a\\nb"));
  EXPECT_EQ(row->m_TxtDesc->GetText(), "a\nb");
  EXPECT_FLOAT_EQ(row->Node().Rect()->Height(), 2 * line + 33);
}

}  // namespace G::skill_widgets_test
