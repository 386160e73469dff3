/*
 * Draws the page of one handbook type: its level, experience, bonuses and a scrolling grid of
 * entries. Show stores the type and adopts the page, then UpdateView reads level and experience
 * from HandbookProxy and redraws the whole. An update note takes the same path with a growth,
 * which adds the experience effect or opens the level-up window. Bind has to run before the first
 * UpdateView, since it prepares the list that ShowEntries fills.
 */
#include "features/bag/handbook/HandbookMediator.h"

#include "config/StaticGroup.h"
#include "config/helpers/StringUtil.h"
#include "config/records/DressPo.h"
#include "config/records/IllustratedHandbookLevelPo.h"
#include "config/records/IllustratedHandbookPo.h"
#include "engine/widgets/ScrollView.h"
#include "features/bag/BagNotes.h"
#include "features/bag/OwnNotes.h"
#include "features/pets/Pet.h"
#include "features/pets/PetProxy.h"
#include "features/role/RoleAttributeType.h"
#include "ui/Widgets.h"
#include "ui/helpers/Grey.h"
#include "ui/helpers/SceneNodeUtil.h"
#include "ui/images/CircleImage.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "ui/widgets/CommonProgressBar.h"
#include "ui/widgets/Star.h"
#include "util/Lists.h"

namespace G {

// The pattern carries the place of the attribute's name: "Level/{0}/ValueText" becomes
// "Level/Atk/ValueText" for the first label.
void HandbookBonusTexts::Fields(Binder& b, std::string_view pattern) {
  b.Part(txtAtk, Format(pattern, "Atk"));
  b.Part(txtDef, Format(pattern, "Def"));
  b.Part(txtHp, Format(pattern, "Hp"));
}

// A null level is allowed and shows three zeros, as does an attribute that the level does not
// raise. HandbookCompareView relies on this past the last level.
void HandbookBonusTexts::Show(Row<IllustratedHandbookLevelPo> level) const {
  const auto bonuses = level ? HandbookProxy::getUseValue(level->useValue) : OrderedMap<int, int>();
  const auto show = [&](const Ref<Text>& label, int attribute) {
    const int* value = bonuses.Find(attribute);
    label->SetText(std::to_string(value ? *value : 0));
  };
  show(txtAtk, RoleAttributeType::ATTRIBUTE_TYPE_NEIGONGSHANGHAI);
  show(txtDef, RoleAttributeType::ATTRIBUTE_TYPE_NEIGONGFANGYU);
  show(txtHp, RoleAttributeType::ATTRIBUTE_TYPE_ZUIDAQIXUE);
}

void HandbookItem::Fields(Binder& b) {
  b.Part(bg, "Bg");
  b.Part(nameBg, "NameBg");
  b.Part(icon, "Icon");
  b.Part(iconBg, "IconBg");
  b.Part(imgQuality, "Quality");
  b.Part(txtTips, "TipsText");
  b.Part(txtExp, "ExpText");
  b.Part(txtName, "NameText");
  b.Part(btnUpdate, "UpButton");
  b.Part(stars, "Stars");
}

void HandbookItem::OnRenderer() {
  const auto entry = GetData<Ptr<IllustratedHandbookVo>>();
  // The grey state and the button are set from a condition on each run, not just switched on, so a
  // cell drawn again for another entry does not keep the old look.
  for (const auto& image : std::array<Ref<Image>, 4>{bg, nameBg, icon, iconBg}) {
    SetGrey(image, entry->status == IllustratedHandbookVo::kNotOwned);
  }
  ShowPart(btnUpdate, entry->status == IllustratedHandbookVo::kRaisable);
  Click(btnUpdate, [id = entry->templateId] { HandbookProxy::C2SIllustrationRefresh(id); });
  ShowIcon(*entry->po);
  ShowFrames(entry->quality);
  txtName->SetText(entry->name);
  Localize(txtTips, entry->star == 0 ? 23200003 : 23200004);

  // The gains stand in one text, parted by '|', and number star + 1 is the next one: an entry with
  // star 0 reads number 1. Past the end the default "" comes back and hides the label.
  const std::string gain = At1(StringUtil::Split(entry->po->exp1.Text(), '|'), entry->star + 1, "");
  ShowPart(txtExp, !gain.empty());
  txtExp->SetText("+" + gain);
  stars->SetStar(entry->star);
}

void HandbookItem::ShowIcon(const IllustratedHandbookPo& row) const {
  // Entries of type POE take their icon from a pet, all others from a dress. When the record is
  // not found the icon is hidden.
  if (row.type != HandbookType::POE) {
    const auto dress = Find<DressPo>(row.targetId);
    return dress ? ShowSprite(icon, "FashionIcon", dress->imageBig.Text()) : ShowPart(icon, false);
  }
  const auto pet = PetProxy::Instance().FindPet(row.targetId);
  pet ? ShowSprite(icon, "PetHead", pet->icon) : ShowPart(icon, false);
}

// The sprites are named by different keys: quality 5 gives backgrounds with "cheng", a frame
// ending in 5 and a grade ending in "S". A quality outside 3 to 7 matches no look and changes no
// sprite.
void HandbookItem::ShowFrames(int quality) const {
  static constexpr struct {
    int quality;
    const char *colour, *grade;
  } kLooks[] = {{3, "lan", "B"}, {4, "zi", "A"}, {5, "cheng", "S"}, {6, "hong", "SS"}, {7, "cai", "SSS"}};
  for (const auto& look : kLooks) {
    if (look.quality != quality) continue;
    bg->SetSprite("HandbookBg", Format("pet_tujian_chongwu_paizi_{0}", look.colour), true);
    nameBg->SetSprite("HandbookBg", Format("pet_tujian_chongwu_paizi_{0}02", look.colour), true);
    iconBg->SetSprite("PetQuality", Format("pet_touxiangkuang_pinzhi_{0}", quality), true);
    imgQuality->SetSprite("PetQuality", Format("pet_touxiangkuang_pinzhi_{0}", look.grade), true);
  }
}

void HandbookView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(sliderExp, "Level/ExpSlider");
  b.Part(txtExp, "Level/ExpSlider/ExpText");
  b.Part(btnPreview, "Level/PowerBg");
  b.Part(PowerRoot, "Level/PowerBg/ZhanLi");
  b.Part(txtTips, "Level/TipsText");
  b.Part(txtLevel, "Level/LevelText");
  bonuses.Fields(b, "Level/{0}/ValueText");
  b.Part(imgUpdate, "Update");
  b.Part(scrollRect, "List/ListContainer");
  b.Part(none, "List/None");
  b.Part(lineRoot, "List/ListContainer/Line");
  b.Part(line, "List/ListContainer/Line/Line1");
  b.Rows<HandbookItem>(list, "List/ListContainer/List");
}

HandbookMediator::HandbookMediator() : WindowMediator("HANDBOOK_MEDIATOR") {
  On(NotificationConstant::SHOW_HANDBOOK_VIEW, &HandbookMediator::Show);
  // UpdateView uses the view without testing it, hence the condition on this note; Show does its
  // own test.
  On(NotificationConstant::UPDATE_HANDBOOK_VIEW, &HandbookMediator::UpdateView, When::Active);
  DataModelManager::RegisterDataModel(this);
}

void HandbookMediator::Show(const HandbookPage& shown) {
  _type = shown.type;
  if (view.Adopt(shown.page)) Bind();
  if (!view) return;
  // The effect image stays active after its last fade, so it is put away whenever the page is
  // shown.
  ShowPart(view->imgUpdate, false);
  UpdateView(HandbookGrowth::None);
}

void HandbookMediator::Bind() {
  Click(view->btnPreview, [this] {
    // Type and level are read at the click, so the preview follows later changes without a new
    // binding.
    SendNotification(NotificationConstant::SHOW_HANDBOOK_PREVIEW_VIEW, List<int>{_type, _level});
  });
  // The separators are not children of the grid, so they copy its height whenever the scroll
  // moves.
  view->scrollRect->moved.Add([lines = view->lineRoot, grid = view->list](Vector2) {
    lines->Transform().SetLocalPosition({0, grid->Node().Transform().LocalPosition().y, 0});
  });
  view->list->InitRendererList();
}

void HandbookMediator::UpdateView(HandbookGrowth growth) {
  const auto handbook = HandbookProxy::Instance().FindHandbook(_type);
  // Without a handbook of this type the page shows level 0 and no experience.
  _level = handbook ? handbook->lv : 0;
  view->txtTips->SetText(Hint());
  ShowLevel(handbook ? handbook->exp : 0);
  ShowEntries();
  if (growth == HandbookGrowth::Exp) PlayExpEffect();
  if (growth == HandbookGrowth::Level) {
    // The window compares a level with the one after it, so it is given the old level to show the
    // new one on its right.
    SendNotification(NotificationConstant::SHOW_HANDBOOK_LEVELUP_VIEW, List<int>{_type, _level - 1});
  }
}

std::string HandbookMediator::Hint() const {
  constexpr std::array kHints{23200009, 23200010, 23200011, 23200012};
  if (_type == HandbookType::WING) return "激活外观，可更新图鉴获得图鉴经验";
  // A type without a place in kHints yields 0, which stands for no hint.
  const int hint = At1(kHints, _type, 0);
  return hint != 0 ? Localized(hint) : "";
}

void HandbookMediator::ShowLevel(int exp) const {
  const auto level = HandbookProxy::getHandbookLevelPo(_type, _level);
  // A missing row gives 0, which the bar below tests before dividing: 30 of 120 fill a quarter,
  // while a full value of 0 leaves it empty.
  const int full = level ? level->exp : 0;
  view->txtLevel->SetText(std::to_string(_level));
  view->sliderExp->SetChangeType(ValueChangeType::Lerp, 0.1f);
  view->sliderExp->SetDest(_level, full > 0 ? static_cast<float>(exp) / static_cast<float>(full) : 0);
  view->txtExp->SetText(Format("{0}/{1}", exp, full));
  view->bonuses.Show(level);
  SceneNodeUtil::CreateBattlePowerAlignCenter(view->PowerRoot, HandbookProxy::PowerOf(level), -1);
}

void HandbookMediator::ShowEntries() const {
  const auto entries = HandbookProxy::Instance().getHandbookList(_type);
  view->list->SetDataProvider(entries);
  view->none->SetActive(entries.empty());
  // Rounded up, so a last row that is partly filled counts too: with 3 columns, 7 entries would
  // make (7 + 2) / 3 = 3 rows.
  const int rows = (static_cast<int>(entries.size()) + kColumns - 1) / kColumns;
  ShowSeparators(rows);
  const auto raisable =
      std::ranges::find(entries, IllustratedHandbookVo::kRaisable, [](const auto& entry) { return entry->status; });
  // Goes to the first entry that can be raised; without one the scroll stays where it is.
  if (raisable != entries.end()) ScrollToRow(static_cast<int>(raisable - entries.begin()) / kColumns, rows);
}

void HandbookMediator::ShowSeparators(int rows) const {
  const Vector3 first = view->line->Transform().LocalPosition();
  // Lines are placed downward from the template's position: row 0 keeps it, row 2 lies two row
  // heights lower. An empty list still gets one line.
  FillRows(view->lineRoot, view->line, std::max(rows, 1), [=](SceneNode& line, int row) {
    line.Transform().SetLocalPosition(first - Vector3{0, kRowHeight * static_cast<float>(row), 0});
  });
}

// As far as the list goes.
void HandbookMediator::ScrollToRow(int row, int rows) const {
  const auto& grid = view->list->Node();
  const float room = view->scrollRect->Node().Rect()->Area().height;
  // The end of the list may not rise above the lower edge of the window. With 10 rows of 100 and a
  // room of 350, row 8 asks for 800 and gets 650. A list shorter than the room gives a negative
  // value, which is raised to 0 below.
  const float down = std::min(kRowHeight * static_cast<float>(row), kRowHeight * static_cast<float>(rows) - room);
  // Taking the present scroll out of the position gives the place of the unscrolled grid, so the
  // target does not depend on where the list stands now.
  const Vector3 rest = grid.Transform().LocalPosition() - Vector3{0, grid.Rect()->Anchored().y, 0};
  const Vector3 to = rest + Vector3{0, std::max(down, 0.0f), 0};
  Tween::MoveLocal(RefTo(&view->list->Node()), to, 0.2f, {.delay = 0.2f});
}

void HandbookMediator::PlayExpEffect() const {
  const auto effect = view->imgUpdate;
  ShowPart(effect, true);
  // The last run left the image 108 units up, so it has to return before it rises again. Fade-in,
  // rise, pause and fade-out follow one another and take 0.9 seconds.
  effect->Node().Transform().SetLocalPosition({});
  engine::Sequence()
      .Append(Tween::Fade(effect, 1, 0.1f))
      .Append(Tween::MoveLocal(RefTo(&effect->Node()), {0, 108, 0}, 0.5f))
      .Wait(0.1f)
      .Append(Tween::Fade(effect, 0, 0.2f));
}

}  // namespace G
