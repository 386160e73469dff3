// The part of CharacterInfoBar that writes the name and tells friend from foe.
#include "config/helpers/ColorUtil.h"
#include "config/helpers/StringUtil.h"
#include "config/records/NewItemPo.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/NewPetPo.h"
#include "features/guildbattles/CashCarrierProxy.h"
#include "features/guildbattles/NewGangBattleProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "features/teams/TeamProxy.h"
#include "framework/Facade.h"
#include "hud/headbars/CharacterInfoBar.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "ui/Widgets.h"
#include "util/Numbers.h"
#include "util/Text.h"
#include "world/characters/Hero.h"
#include "world/characters/Monster.h"
#include "world/control/ePkModeType.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneType.h"

namespace G {

static Ref<Character> InfoBarLeaderOf(const CharacterVo& follower) {
  const auto scene = SceneController::Instance();
  return scene ? scene->getCharacter(follower.leaderId) : nullptr;
}

static int InfoBarSceneType() { return SceneController::curScenePo ? SceneController::curScenePo->type : 0; }

// The text is localised in place in a local Str, and an empty one skips that step.
std::string CharacterInfoBar::SpecialityOf(const NewMonsterPo& monster) {
  Str speciality = monster.speciality;
  if (!speciality.Empty()) KLocalization::GetLocalStringByStringParm(speciality);
  return speciality.Text();
}

std::string CharacterInfoBar::SpecialityLine(std::string_view speciality) {
  return text::Join(StringUtil::SplitOften1(std::string(speciality)), "  ");
}

// Callers compare against the result without a null check. While there is no hero they compare
// with the default fields of one shared blank record.
const CharacterVo& CharacterInfoBar::HeroVo() {
  static const CharacterVo nobody;
  const auto hero = SceneController::CurrentHero();
  return hero && hero->characterVo ? *hero->characterVo : nobody;
}

// NameLine reads isHostile_, so that flag has to be right before this runs. A player's name goes
// on to its knights through their own SetTxtName, which stops there, since a knight isn't of type
// PLAYER.
void CharacterInfoBar::SetTxtName(const std::string& nameStr) {
  txtName->SetText(NameLine(nameStr));
  DescribeMonster();
  CheckTitle();
  if (Vo().type == RoleType::PLAYER) NameCompanions();
}

// They are called after their owner, who may come later than they, or change his name.
void CharacterInfoBar::NameCompanions() const {
  const auto scene = SceneController::Instance();
  if (!scene) return;
  for (const auto& [uid, other] : scene->objDic) {
    if (!other || !other->characterInfoBar || !other->characterVo) continue;
    const CharacterVo& vo = *other->characterVo;
    if (vo.type == RoleType::KNIGHT && vo.leaderId == Vo().id) other->characterInfoBar->SetTxtName(vo.name());
  }
}

// Hostility is tested first, so red wins over the colour of any kind, and the name is then shown
// as it was passed in.
std::string CharacterInfoBar::NameLine(const std::string& name) const {
  const CharacterVo& vo = Vo();
  if (isHostile_) return ColorUtil::ColorText("fa0000", name);
  switch (vo.type) {
    case RoleType::PLAYER:
      return ColorUtil::ColorText("F6F5F5FF", name);
    case RoleType::NPC:
      return ColorUtil::ColorText("e09b01", name);
    case RoleType::TREASURE:
      return ColorUtil::ColorText(vo.otherValue.Text(), name);
    case RoleType::KNIGHT: {
      const auto leader = vo.leaderId > 0 ? InfoBarLeaderOf(vo) : nullptr;
      // Until the owner is there the knight goes by the name passed in. The owner's own SetTxtName
      // writes this line again.
      if (!leader || !leader->characterVo) return name;
      return leader->characterVo->name() + KLocalization::GetLocalString(22500418).Text();
    }
    case RoleType::NEW_PET_2: {
      const auto pet = Find<NewPetPo>(vo.petId);
      // The pet's colour comes from the quality of its item. If either row is missing, the name
      // stays plain.
      const auto item = pet ? Find<NewItemPo>(pet->itemId) : Row<NewItemPo>();
      return item ? ColorUtil::GetColorStringByQuality(name, item->quality) : name;
    }
    default:
      return name;
  }
}

void CharacterInfoBar::DescribeMonster() {
  const auto row = MonsterRow();
  if (!row) return;
  // The name is kept before the server is asked, and only once. ChangeCashCarrierName later writes
  // the guild into the record's name, so keeping it again would pile one guild upon another.
  if (row->subType == Monster::kCart && !cartName_) {
    cartName_ = Vo().name();
    Request(ProtocolIn::CMD_GUILDDART_DART_CHANGE_NAME, Vo().id);
  } else if (row->subType == RoleType::MONSTER_ELITE && txtDes) {
    txtDes->SetText(SpecialityLine(SpecialityOf(*row)));
    ShowPart(txtDes, !txtDes->GetText().empty());
  }
}

int CharacterInfoBar::CalculateLengthOfText() const { return ToInt(txtName->PreferredWidth()); }

void CharacterInfoBar::ShowOrHideTxtName(bool visibel) {
  ShowPart(txtName, visibel);
  isShowName = visibel;
}

// Does nothing until DescribeMonster has kept the cart's name, or when the quality is outside 1 to
// 6. It builds on the kept name, so a second call replaces the guild. The colour is already part
// of the stored name, so the text is set without NameLine.
void CharacterInfoBar::ChangeCashCarrierName(std::string_view guildName) {
  constexpr int kBestQuality = 6;
  const auto scene = SceneController::curScenePo;
  if (!scene || !cartName_) return;
  const int quality = CashCarrierProxy::getQuality(scene->id, Vo().monsterTemplateId);
  if (quality < 1 || quality > kBestQuality) return;
  Vo().SetName(ColorUtil::GetColorStringByQualityBlack(Format("[{0}]{1}", guildName, *cartName_), quality));
  txtName->SetText(Vo().name());
}

// Only a cart of the player's own camp is recoloured; any other keeps the colour it has.
void CharacterInfoBar::SetCashCarrierHpBar() {
  if (Vo().camp == MyRole().camp) ColourBar(true);
}

void CharacterInfoBar::SetRobotHpBar() {
  if (Vo().type == RoleType::ROBOT) ColourBar(false);
}

// The colour is more than looks: IsLedByEnemy reads red back as the sign of a foe.
void CharacterInfoBar::ColourBar(bool friendly) {
  gradientAssembly->SetFastImgColor(friendly ? GradientAssemblyColor::Blue : GradientAssemblyColor::Red);
}

// A friend keeps the name in the colour of its kind.
void CharacterInfoBar::ColourName(bool friendly) {
  // Has to be set before NameLine is called, which picks the colour by it.
  isHostile_ = !friendly;
  txtName->SetText(NameLine(Vo().name()));
}

void CharacterInfoBar::ShowSide(bool friendly) {
  ColourName(friendly);
  ColourBar(friendly);
  ShowPart(gradientAssembly, true);
}

void CharacterInfoBar::InitInfoBar() {
  // Cleared before the name is written, as some branches below, such as ColourCreature, never call
  // ColourName and would leave a former foe's name red.
  isHostile_ = false;
  SetTxtName(Vo().name());
  switch (Vo().type) {
    case RoleType::PLAYER:
      return ColourPlayer();
    case RoleType::ROBOT:
      return ColourRobot();
    case RoleType::TYPE_CHALLENGE:
      return ShowSide(false);
    case RoleType::MIRROR:
      return ShowSide(!IsLedByEnemy());
    default:
      return ColourCreature();
  }
}

// The first rule that gives an answer wins: a running guild battle, then the team, then the kind
// of scene, then the scene's PK type. The hero's own bar keeps its colour.
void CharacterInfoBar::ColourPlayer() {
  if (isHero_) return;
  if (const auto battle = NewGangBattleProxy::Running()) {
    const auto entry = battle->dicGangBattlePlayers.Find(Vo().id);
    // A player who isn't in the battle's list counts as a foe. Only the bar is coloured here, not
    // the name.
    ColourBar(entry && (*entry)->guildId == battle->blueGuildId);
    return ShowPart(gradientAssembly, true);
  }
  if (TeamProxy::Instance()->IsInMyTeam(Vo().roleId)) return ShowSide(true);
  if (const auto ally = IsAllyByScene()) {
    ShowSide(*ally);
    return SetOtherIsShow(true);
  }
  const auto scene = SceneController::curScenePo;
  if (!scene || scene->pkType == eScenePKType::SENCE_NO_PK) return ColourPeacefulPlayer();
  // Without an answer, name and bar keep the colours they have. The bar is hidden in either case.
  if (const auto ally = IsAllyByPkType()) {
    ColourName(*ally);
    ColourBar(*ally);
  }
  ShowPart(gradientAssembly, false);
  SetOtherIsShow(true);
}

// In the field the name and title show without the bar. In a dungeon only the name shows, and
// elsewhere all of them do.
void CharacterInfoBar::ColourPeacefulPlayer() {
  const bool inField = InfoBarSceneType() == SceneType::Field;
  const bool inDungeon = !inField && SceneController::isInDungeon;
  ColourBar(true);
  ShowPart(gradientAssembly, !inField && !inDungeon);
  SetOtherIsShow(!inDungeon);
  // Has to follow SetOtherIsShow, which has just hidden the name in a dungeon.
  if (!inField) ShowOrHideTxtName(true);
}

std::optional<bool> CharacterInfoBar::IsAllyByScene() const {
  const CharacterVo &its = Vo(), &mine = HeroVo();
  const int type = InfoBarSceneType();
  if (type == SceneType::BossField) return its.guildName == mine.guildName;
  // Guild id 0 never counts as shared, so two players without a guild are foes here.
  if (type == SceneType::CompanionBoss) return its.guildId != 0 && its.guildId == mine.guildId;
  if (SceneController::isKuafuBattle()) return its.camp == mine.camp;
  return {};
}

// The caller has to make sure that there is a current scene, as its row is read unchecked.
std::optional<bool> CharacterInfoBar::IsAllyByPkType() const {
  const CharacterVo &its = Vo(), &mine = HeroVo();
  switch (SceneController::curScenePo->pkType) {
    case eScenePKType::SENCE_FORCE_PK:
      // Foes only if both are in PK_KILL; one of them in another mode is enough for an ally.
      return its.pkMode != ePkModeType::PK_KILL || mine.pkMode != ePkModeType::PK_KILL;
    case eScenePKType::SENCE_PVP_PK:
      return its.joinCamp == mine.joinCamp;
    case eScenePKType::ByCamp:
      return its.camp == mine.camp;
    case eScenePKType::AllAgainstAll:
      // Everyone but the hero is a foe.
      return its.id == mine.id;
    default:
      return {};
  }
}

// Teammates are friends whatever their camp. With a roleId above 0 only the name tells the side,
// and the bar is hidden.
void CharacterInfoBar::ColourRobot() {
  if (TeamProxy::Instance()->IsInMyTeam(Vo().roleId)) return ShowSide(true);
  const bool friendly = Vo().camp == HeroVo().camp;
  if (Vo().roleId <= 0) return ShowSide(friendly);
  // It stands for a real role.
  ColourName(friendly);
  ShowPart(gradientAssembly, false);
}

// Takes the side from the leader's bar instead of working it out again, so that bar has to be
// coloured first. Without a leader or its bar the answer is no, and InitInfoBar shows the mirror
// as a friend.
bool CharacterInfoBar::IsLedByEnemy() const {
  const auto leader = InfoBarLeaderOf(Vo());
  const auto bar = leader ? leader->characterInfoBar : nullptr;
  return bar && bar->gradientAssembly->FastColor() == GradientAssemblyColor::Red;
}

void CharacterInfoBar::ColourCreature() {
  constexpr float kSmall = 0.6f;
  const CharacterVo& vo = Vo();
  const auto battle = NewGangBattleProxy::Running();
  // In a guild battle the camp alone decides, and the bar is left shown or hidden as it was.
  if (battle && vo.type == RoleType::MONSTER) return ColourBar(vo.camp == battle->playerCamp);
  if (const auto row = MonsterRow(); row && row->subType != RoleType::GEAR) {
    const bool isFlag = row->subType == RoleType::FLAG_MONSTER && InfoBarSceneType() == SceneType::CampBattle;
    const bool hasCamp = isFlag || row->subType == Monster::kCart;
    // Flags in a camp battle and carts go by camp. Any other monster here is red unless it is a
    // DEFEND_TARGET.
    ColourBar(hasCamp ? vo.camp == HeroVo().camp : row->subType == RoleType::DEFEND_TARGET);
    // Ordinary monsters go on to a smaller, hidden bar; the other subtypes keep theirs as it is.
    if (row->subType != RoleType::MONSTER_ORDINARY) return;
    gradientAssembly->setHpBarSize(kSmall);
  } else if (vo.type == RoleType::KNIGHT || vo.type == RoleType::PET) {
    // A companion is blue only if the player of this client leads it.
    ColourBar(vo.leaderId == SceneController::curUid);
    gradientAssembly->setHpBarSize(kSmall);
  } else if (vo.type == RoleType::NEW_PET_2) {
    SetStar();
  }
  ShowPart(gradientAssembly, false);  // until the hero's side hurts it
}

}  // namespace G
