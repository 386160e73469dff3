/*
 * Keeps a character's name rows, health bar, symbols and speech bubble above its head. init works
 * out the heights and fills the rows, so the character must be set before it. After that Frame
 * moves the bar along with the character, and at longer intervals tidies the rows and checks
 * whether the character is in sight. The hero's own bar takes a shorter path without the sight
 * check. Bubbles are shown by ShowChatMsg and taken away by a delayed call.
 */
#include "hud/headbars/CharacterInfoBar.h"

#include "config/helpers/ColorUtil.h"
#include "config/helpers/StringUtil.h"
#include "config/records/ActHeadTallPo.h"
#include "config/records/HeroPo.h"
#include "config/records/NewMonsterPo.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/FadeGroup.h"
#include "engine/space/Camera.h"
#include "engine/space/Collider.h"
#include "engine/space/Renderer.h"
#include "features/chat/widgets/ChatRows.h"
#include "features/quests/NewTaskProxy.h"
#include "ui/UIManager.h"
#include "ui/Widgets.h"
#include "ui/helpers/SceneNodeUtil.h"
#include "ui/helpers/SceneNodeUtility.h"
#include "ui/helpers/SoundUtil.h"
#include "ui/richtext/TextPic.h"
#include "ui/widgets/Star.h"
#include "world/camera/CameraController.h"
#include "world/characters/Hero.h"
#include "world/characters/Horse.h"
#include "world/characters/Knight.h"
#include "world/characters/Monster.h"
#include "world/characters/NPC.h"
#include "world/scene/SceneItemRootController.h"
#include "world/states/BaseStates.h"
#include "world/states/CharacterFsm.h"

namespace G {

void CharacterInfoBar::Fields(Binder& b) {
  b.Part(nameplate_, "VLayout");
  b.Part(life_, "HpBar");
  b.Parts(Groups, "VLayout/HLayout{0}", 0, 2);
  b.Part(imgStoneRoomIcon, "VLayout/HLayout0/imgStoneRoomIcon");
  b.Part(titleName, "VLayout/HLayout0/TitleName");
  b.Part(titleImage, "VLayout/HLayout0/TitleImage");
  b.Part(effect1Parent, "VLayout/HLayout1/Effect1");
  b.Part(effect2Parent, "VLayout/HLayout1/Effect2");
  b.PartIfAny(teamIcon, "VLayout/HLayout1/TeamIcon");
  b.Part(imgWuXueLevel0, "VLayout/HLayout1/Rank");
  b.Part(txtName, "VLayout/HLayout1/Rank/TxtName");
  b.Part(imgWuxueLevel1, "VLayout/HLayout1/RankLevel");
  b.PartIfAny(txtDes, "VLayout/HLayout2/TxtDes");
  b.Part(stars, "VLayout/HLayout2/Stars");
  b.Part(gradientAssembly, "HpBar");
  b.Part(taskSymbolIocn, "TaskSymbol");
  b.Part(rumorSymbol, "RumorSymbol");
  b.PartIfAny(imgDungeonStat, "DungeonStat");
  b.PartIfAny(chatMsgBg, "ChatMsgBg");
  b.PartIfAny(txtChatMsg, "ChatMsgBg/TxtChatMsg");
  b.Op("SetDelayFunction", &CharacterInfoBar::SetDelayFunction);
  // ShowChatMsg schedules and cancels the hiding by this name, so the strings have to agree.
  b.Op("HideChatMsg", &CharacterInfoBar::HideChatMsg);
}

CharacterVo& CharacterInfoBar::Vo() const { return *character->characterVo; }

Row<NewMonsterPo> CharacterInfoBar::MonsterRow() const {
  const auto monster = character->As<Monster>();
  return monster ? monster->monsterPo : Row<NewMonsterPo>();
}

void CharacterInfoBar::init() {
  player_ = character->As<Player>();
  // npc_ is set only if the role type says NPC too; NameHigh and the task symbol rely on that.
  npc_ = Vo().type == RoleType::NPC ? character->As<NPC>() : nullptr;
  isHero_ = bool(character->As<Hero>());
  ShowPart(teamIcon, isShowTeamIcon);
  Init();
  InitInfoBar();
  UpdateVLayoutState();
  if (character->currentStatus() == CharacterStatusType::DIE) ShowPart(gradientAssembly, false);
  // Bars set up on different frames get different offsets, so their periodic work doesn't all fall
  // on the same frame.
  _frameC = Clock::FrameCount() % kRowFrames;
}

void CharacterInfoBar::Init() {
  constexpr int kLowRider = 5;  // a clan
  const int nameHigh = NameHigh();
  // A configured height is in hundredths and goes before the measured one: 180 gives 1.8, so the
  // name floats at 2.0 on foot and at 2.5 on horseback, or 2.3 for clan 5.
  const float modelHeight = nameHigh != 0 ? static_cast<float>(nameHigh) * 0.01f : ModelHeight();
  offset.y = modelHeight + 0.2f;
  offsetHorse.y = modelHeight + (Vo().clanId == kLowRider ? 0.5f : 0.7f);
}

float CharacterInfoBar::ModelHeight() const {
  if (const auto skin = character->meshRendere) return skin->WorldBounds().Size().y;
  float height = 0;
  for (const auto& part : character->Node().AllBelow<Renderer>()) {
    // Only plain meshes count, and the tallest one decides. With none the height is 0 and just the
    // margin remains.
    if (part->kind == Renderer::Kind::Mesh) height = std::max(height, part->WorldBounds().Size().y);
  }
  return height;
}

int CharacterInfoBar::NameHigh() const {
  if (const auto knight = character->As<Knight>()) {
    // A Knight object whose role type is something else gets 0, which makes Init measure the
    // model.
    return Vo().type == RoleType::KNIGHT && knight->heroPo ? knight->heroPo->namehigh : 0;
  }
  const auto row = npc_ ? npc_->monsterPo : MonsterRow();
  return row && (npc_ || Vo().type == RoleType::MONSTER) ? row->namehigh : 0;
}

// The first row for the character's clan and this posture decides; without one the caller has to
// cope with an empty result.
std::optional<float> CharacterInfoBar::HeadTall(int actType) const {
  for (const auto& row : All<ActHeadTallPo>()) {
    if (row->job == Vo().clanId && row->actType == actType) return static_cast<float>(row->tall);
  }
  return {};
}

float CharacterInfoBar::SittingShift() const {
  constexpr int kPlaying = CharacterStatusType::PLAY_ANIMATION;
  if (!player_ || player_->currentStatus() != kPlaying) return 0;
  // Other gestures share the status PLAY_ANIMATION, so the state object itself has to say that
  // this one is meditation.
  const auto* gesture = dynamic_cast<CharacterPlayAnimation*>(player_->_fsm->GetStatus(kPlaying).Get());
  if (!gesture || gesture->SubType() != CharacterAnimationSubType::Meditation) return 0;
  const auto sitting = HeadTall(kSitting), standing = HeadTall(kStanding);
  // The difference is in interface units and moves the bar after projection: 50 sitting against 80
  // standing lowers it by 30. If either row is missing it stays put.
  return sitting && standing ? *sitting - *standing : 0;
}

void CharacterInfoBar::UpdateBarPos() {
  if (player_ && player_->isRidingHorse && player_->horse) {
    // In the saddle the horse's position counts, with its own offset and name height.
    SetPos(SceneNodeUtil::worldToUI(player_->horse->Position() + offsetHorse + horseNameHeight));
  } else {
    SetPos(SceneNodeUtil::worldToUI(character->Position() + offset) + Vector2{0, SittingShift()});
  }
}

void CharacterInfoBar::InitHeroBarPos() {
  constexpr float kLowest = 60, kUsual = 80, kHighest = 100;
  const float y = Node().Transform().LocalPosition().y;
  // A height strictly between 60 and 100 is taken as good; anything else is replaced by the
  // standing height of the table, or by 80.
  if (y > kLowest && y < kHighest) return;
  SetPos({0, HeadTall(kStanding).value_or(kUsual), 0});
}

void CharacterInfoBar::Update() {
  if (!IsLive()) Frame();
}

void CharacterInfoBar::Frame() {
  if (!character) return;
  const int beat = Clock::FrameCount() + _frameC;
  if (beat % kRowFrames == 0) UpdateVLayoutState();
  if (isHero_) {
    MakeRoomForTalk();
    // A dead hero's bar stays where it was last.
    if (character->_fsm && character->currentStatus() != CharacterStatusType::DIE) UpdateBarPos();
    return;
  }
  if (beat % kSightFrames == 0) {
    CheckSight();
    UpdateNpcTaskSymbol();
  }
  // Out of sight the projection is saved; CheckSight above runs first, so a bar that has just come
  // back is placed in the same frame.
  if (_isShow) UpdateBarPos();
}

// The hero stands close to whom he talks to, and would write over the other's name.
void CharacterInfoBar::MakeRoomForTalk() {
  const bool talks = !UIManager::GetCanvasLayer(CanvasLayerOption::Main)->Node().Active();
  // Fading by alpha leaves the active flags alone, which SetHpValue reads, and the speech bubble
  // lies outside both groups and stays readable.
  for (const auto& part : {nameplate_, life_}) part->alpha = talks ? 0 : 1;
}

void CharacterInfoBar::CheckSight() {
  const auto& body = character->m_collider;
  const auto& cameras = CameraController::instance;
  if (!body || !cameras || !cameras->getCurCamera()) return;
  const auto& skin = character->meshRendere;  // all that is switched off of a hidden companion
  const bool hidden = !character->visibel || (skin && !skin->IsEnabled());
  // While isShowName is off, this check can still hide the bar but not bring it back.
  if (!isShowName && !hidden) return;
  _isShow = !hidden && cameras->getCurCamera()->Sees(body->WorldBounds());
  Node().SetActive(_isShow);
}

// The rows lay themselves out whenever something in them changes.
void CharacterInfoBar::UpdateVLayoutState() {
  // One active child is enough to keep a row; a row without any is switched off until a later pass
  // finds one.
  for (const auto& row : Groups) {
    bool used = false;
    for (int i = 0; !used && i < row->ChildCount(); ++i) used = row->Child(i)->Active();
    row->SetActive(used);
  }
}

void CharacterInfoBar::UpdateNpcTaskSymbol() {
  if (!npc_ || !npc_->monsterPo) return;
  ShowPart(taskSymbolIocn, NewTaskProxy::Instance()->HasMainStoryAt(npc_->monsterPo->id));
}

void CharacterInfoBar::SetHpValue(int hp) {
  const int most = Vo().batHpMax;
  const bool shown = gradientAssembly->Node().ActiveInScene();
  // From here on CheckSight may switch the bar on, so a character that was hit gets its name
  // shown.
  if (!shown) isShowName = true;
  // The change starts from the present fill. 150 of 600 gives 0.25, and a maximum below 1 counts
  // as empty instead of being divided by.
  gradientAssembly->SetGradientChangeValue(gradientAssembly->ChangeColorFast->FillAmount(),
                                           most < 1 ? 0 : static_cast<float>(hp) / static_cast<float>(most), shown);
}

void CharacterInfoBar::SetHpBarIsShow(bool isShow) {
  ShowPart(gradientAssembly, isShow);
  CheckTitle();
}

void CharacterInfoBar::SetTeamIcon(bool isShow) {
  // The flag outlasts this call: ShowIconByName borrows the same image and falls back to the
  // captain's icon by it.
  isShowTeamIcon = isShow;
  if (isShow) SetTeamIconSprite(kCaptainIcon);
  ShowPart(teamIcon, isShow);
  InitInfoBar();
}

void CharacterInfoBar::ShowIconByName(std::string_view iconName, bool isShow) {
  ShowPart(teamIcon, isShow || isShowTeamIcon);
  SetTeamIconSprite(isShow ? iconName : kCaptainIcon);
}

void CharacterInfoBar::SetTeamIconSprite(std::string_view iconName) { ShowSprite(teamIcon, kAtlas, iconName); }

void CharacterInfoBar::SetRumorSymbolState(bool value) { rumorSymbol->SetActive(value); }

void CharacterInfoBar::SetDungeonStat(int index, bool bol) {
  if (!imgDungeonStat) return;
  imgDungeonStat->SetActive(true);
  imgDungeonStat->Child(index)->SetActive(bol);
}

void CharacterInfoBar::SetStar() {
  ShowPart(stars, true);
  stars->SetStar(Vo().petStar, false, true);
}

void CharacterInfoBar::ShowChatMsg(const std::string& chatMsg, float time, float headOffset, Cell voice) {
  constexpr float kWidest = 202, kLineHeight = 23, kAboveMark = 15, kAboveName = 5;
  constexpr Vector2 kMargins{10, 10};
  // Over a player the team icon has precedence, and no bubble opens while it is active.
  if (!chatMsgBg || chatMsg.empty() || (player_ && teamIcon && teamIcon->Node().Active())) return;
  ShowPart(chatMsgBg, true);
  Node().ToLast();  // no name stands across the words
  // Messages with a big emotion stand without a background.
  chatMsgBg->SetEnabled(!StringUtil::containBigEmotion(chatMsg));
  txtChatMsg->SetEnabled(true);
  txtChatMsg->SetText(ColorUtil::ColorText(kPaleBlue, chatMsg));

  // Measured on the bare message, without the colouring added above.
  const float width = ChatItemView::TextWidth(chatMsg, *txtChatMsg);
  // Past 202 the text wraps: a width of 450 gives 202 by 3 lines, 69 high, and a width of 100
  // stays on one line of 23.
  const Vector2 size{std::min(width, kWidest), (std::floor(width / kWidest) + 1) * kLineHeight};
  txtChatMsg->Box().SetSize(size);
  if (chatMsgBg->IsEnabled()) chatMsgBg->Box().SetSize(size + kMargins);

  const bool marked = taskSymbolIocn->Node().Active();
  // The bubble sits above the task symbol if that is showing, otherwise above the name.
  const SceneNode& top = marked ? taskSymbolIocn->Node() : txtName->Node();
  // The symbol and the name lie at different depths, so the position is brought into the bar's own
  // space first.
  const float anchor = Node().Transform().ToLocal(top.Transform().Position()).y;
  const float y = headOffset + anchor + chatMsgBg->Box().Height() + (marked ? kAboveMark : kAboveName);
  chatMsgBg->Node().Transform().SetLocalPosition({0, y, 0});

  if (!voice.Empty() && SceneItemRootController::getRootByType(SceneItemRootType::NpcSpeeker)) {
    SoundUtil::stopAllNpcSpeek();
    SoundUtil::playNpcSpeak(Format("Voice/{0}", voice.Text()));
  }
  // The timer of an earlier message would otherwise cut this one short.
  StopCalls("HideChatMsg");
  CallLater("HideChatMsg", time);
}

void CharacterInfoBar::HideChatMsg() {
  if (!chatMsgBg) return;
  txtChatMsg->SetText("");
  txtChatMsg->SetEnabled(false);
  // What hangs below the text goes as well, so that nothing of this message shows up in the next.
  SceneNodeUtility::removeAllChild(&txtChatMsg->Node());
  ShowPart(chatMsgBg, false);
  // Takes back the move to the front made by ShowChatMsg. The hero's bar stays in front of the
  // others.
  if (!isHero_) Node().ToFirst();
}

}  // namespace G
