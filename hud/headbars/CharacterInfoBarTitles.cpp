// The part of CharacterInfoBar that shows what a character has earned: its title, its rank and its stone room.
#include "config/helpers/ColorUtil.h"
#include "config/helpers/StringUtil.h"
#include "config/records/StoneroomPo.h"
#include "config/records/TitelPo.h"
#include "config/records/WuXueLevelPo.h"
#include "engine/assets/Sprite.h"
#include "features/guildbattles/NewGangBattleProxy.h"
#include "features/role/TitleViewProxy.h"
#include "features/role/widgets/TitleEffect.h"
#include "features/sidedungeons/StoneRoomProxy.h"
#include "framework/Facade.h"
#include "hud/headbars/CharacterInfoBar.h"
#include "ui/Widgets.h"
#include "ui/helpers/KitLite.h"
#include "world/characters/Character.h"

namespace G {

// Runs on a timer that starts when the bar is created, so it has to bear having no character. The
// title's name comes from its row, unless the server names it or there is no row; then the
// record's titleName is used.
void CharacterInfoBar::SetDelayFunction() {
  if (!character || !character->characterVo) return;
  const CharacterVo& vo = Vo();
  const auto row = vo.titleNo > 0 ? Find<TitelPo>(vo.titleNo) : Row<TitelPo>();
  SetTitleName(vo.title, row && !TitleVo::IsNamedByServer(*row) ? row->name().Text() : vo.titleName);
  SetWuXueLevelImg(vo.zjLv);
  SetStoneRoomTitle();
}

// None means no battle or no part in it. A participant without kills gives 0, which still counts
// as a value.
std::optional<int> CharacterInfoBar::KillCount() const {
  const auto battle = NewGangBattleProxy::Running();
  const auto entry = battle ? battle->dicGangBattlePlayers.Find(Vo().id) : nullptr;
  return entry ? std::optional((*entry)->killCount) : std::nullopt;
}

// Call it only once KillCount has given a value, since the running battle is used unchecked.
Row<TitelPo> CharacterInfoBar::KillTitle() const { return NewGangBattleProxy::Running()->GetTitleByUid(Vo().id); }

std::optional<int> CharacterInfoBar::OwnedTitleType() const {
  const auto owned = Facade::Proxy<TitleViewProxy>()->getTitleVoByID(Vo().title);
  const auto row = owned ? owned->GetPO() : Row<TitelPo>();
  return row ? std::optional(row->type) : std::nullopt;
}

// At most one slot shows. Any type but text or image hides both, and so does isShowOther being
// false.
void CharacterInfoBar::ShowTitleSlot(int type) {
  ShowPart(titleName, isShowOther && type == kTextTitle);
  ShowPart(titleImage, isShowOther && type == kImageTitle);
}

// A participant in a guild battle shows the kill title, or none, in place of its own. Only a kill
// title of some other type falls through to the character's own title.
bool CharacterInfoBar::CheckTitle() {
  if (KillCount()) {
    const auto row = KillTitle();
    if (!row || row->type == kTextTitle || row->type == kImageTitle) {
      ShowTitleSlot(row ? row->type : kNoTitle);
      return bool(row);
    }
  }
  if (Vo().title == 0) {
    ShowTitleSlot(kNoTitle);
    return false;
  }
  if (const auto type = OwnedTitleType()) {
    ShowTitleSlot(*type);
  } else {
    // The type is unknown here, so only the text slot is switched and the image is left alone.
    ShowPart(titleName, isShowOther);
  }
  return true;
}

void CharacterInfoBar::SetOtherIsShow(bool isShow) {
  // Stored first, because ShowTitleSlot reads it.
  isShowOther = isShow;
  ShowPart(txtName, isShow);
  if (Vo().title != 0) ShowTitleSlot(OwnedTitleType().value_or(kNoTitle));
}

// Kills win over the worn title and always go in the text slot: three kills read 击杀3. Without a
// row only the slots are checked again, and the text stays as it is.
void CharacterInfoBar::SetTitleName(int title, const std::string& name) {
  constexpr int kKillQuality = 4, kLongest = 10;
  const auto kills = KillCount();
  const bool worn = title != 0 && Vo().titleNo > 0;
  const auto row = kills ? KillTitle() : worn ? Find<TitelPo>(Vo().titleNo) : Row<TitelPo>();
  if (!row) {
    CheckTitle();
  } else if (kills) {
    WearTitle(*row, kTextTitle, KitLite::GetQualityColorText(kKillQuality, Format("击杀{0}", *kills)));
  } else {
    const std::string text = Format("<{0}>", StringUtil::StringOutBoxProcess(name, kLongest));
    WearTitle(*row, row->type, KitLite::GetQualityColorText(row->quality, text));
  }
}

// Runs each second, so what already stands is left alone.
void CharacterInfoBar::WearTitle(const TitelPo& row, int type, const std::string& text) {
  if (type == kTextTitle) titleName->SetText(text);
  if (type == kImageTitle) {
    const auto& shown = titleImage->GetSprite();
    if (!titleImage->IsEnabled() || !shown || shown->name != row.resourceID.Text()) {
      ShowSprite(titleImage, "TitleIcon", row.resourceID.Text(), true);
    }
  }
  SceneNode& slot = type == kImageTitle ? titleImage->Node() : titleName->Node();
  // An empty effect is still passed on while the slot has children, so that a title without one
  // isn't skipped when something is left there.
  if (!row.effect.Empty() || slot.ChildCount() > 0) {
    SetTitleEffect(&slot, row.effect.Text(), {}, CanvasLayerOption::Dynamic);
  }
  ShowTitleSlot(type);
}

void CharacterInfoBar::SetfunctionName(const Str& functionName) {
  if (functionName.Empty()) return;
  // CheckTitle hides both slots for title 0, so a value other than 0 has to be stored before it is
  // called. While titleNo isn't above 0, the timed SetTitleName then leaves the text below alone.
  Vo().title = kFunctionLine;
  CheckTitle();
  titleName->SetText(ColorUtil::ColorText(kPaleBlue, functionName.Text()));
}

void CharacterInfoBar::SetWuXueLevelImg(int level) {
  constexpr int kGlowing = 9, kRadiant = 10;  // qualities
  const auto row = level != 0 ? Find<WuXueLevelPo>(level) : Row<WuXueLevelPo>();
  imgWuXueLevel0->SetShown(bool(row));
  ShowPart(imgWuxueLevel1, bool(row));
  if (!row) return;
  // The size depends on the sprite, so the fitting waits for the callback.
  imgWuXueLevel0->SetSprite(kAtlas, Format("xiuwei_touxian_{0:00}", row->quality), [this] { AutoSizeWuXueLevelImg(); });
  imgWuxueLevel1->SetSprite(kAtlas, Format("xiuwei_0{0}", row->level));
  // Quality 9 lights the first effect, 10 lights both, and any other lights neither.
  effect1Parent->SetActive(row->quality == kGlowing || row->quality == kRadiant);
  effect2Parent->SetActive(row->quality == kRadiant);
}

// The picture lies behind the name and grows with it.
void CharacterInfoBar::AutoSizeWuXueLevelImg() {
  constexpr float kRoom = 100;
  const auto& sprite = imgWuXueLevel0->GetSprite();
  if (!sprite) return;
  // A name 130 wide adds 30, and one of 80 adds nothing. The sum starts from the sprite's own
  // size, so repeated calls don't add up.
  const float excess = std::max(static_cast<float>(CalculateLengthOfText()) - kRoom, 0.0f);
  imgWuXueLevel0->Box().SetSize(sprite->Size() + Vector2{excess, 0});
}

void CharacterInfoBar::SetStoneRoomTitle() {
  if (!isHero_) return ShowPart(imgStoneRoomIcon, false);
  auto& rooms = StoneRoomProxy::Instance();
  const int id = rooms.GetCurStoneroomMaxIntegrateId();
  // The timer calls this each second, so only a changed id goes on to load a picture or ask the
  // server.
  if (std::exchange(curStoneroomMaxIntegrateId, id) == id) return;
  if (id < 1) return ShowPart(imgStoneRoomIcon, false);
  imgStoneRoomIcon->Node().Transform().SetLocalScale({0.7f, 0.7f, 0});
  if (rooms.DicStoneRoomVOs.At(id)->Info) return ShowStoneRoom(id);
  // The reply may come late, and the callback uses this bar, hence WhenAlive.
  rooms.SendGetStoneroomData(id, WhenAlive(RefTo(this), [this, id] { ShowStoneRoom(id); }));
}

// The room needs a row in the StoneroomPo table, which is read unchecked.
void CharacterInfoBar::ShowStoneRoom(int roomId) {
  ShowPart(imgStoneRoomIcon, true);
  imgStoneRoomIcon->SetSprite("StoneRoomTitle", Find<StoneroomPo>(roomId)->titlePic2.Text(), true);
}

}  // namespace G
