/*
 * Runs a monster from arrival to removal, with the row in monsterPo steering most choices, so that
 * row must be set before Started. Once its model is added, it plays an entrance or, unless it is a
 * story role, goes straight to JoinBattle, which readies characterWrap and, except for a cart,
 * allows selection. Speech comes from a timer in Frame and from callers of CheckShowChat, and both
 * share talkTime.
 */
#include "world/characters/Monster.h"

#include "config/KLocalization.h"
#include "config/define/AnimationType.h"
#include "config/helpers/StringUtil.h"
#include "config/records/NewMonsterPo.h"
#include "engine/assets/Material.h"
#include "engine/assets/Texture.h"
#include "engine/motion/Animator.h"
#include "engine/scene/Clock.h"
#include "engine/space/NavAgent.h"
#include "engine/space/Renderer.h"
#include "features/guild/NewGangProxy.h"
#include "framework/Facade.h"
#include "hud/HudNotes.h"
#include "resource/bundles/AssetLoader.h"
#include "util/DebugUtil.h"
#include "util/RandomUtil.h"
#include "util/Text.h"
#include "util/TweenUtil.h"
#include "world/Ground.h"
#include "world/OwnNotes.h"
#include "world/characters/NPC.h"
#include "world/combat/BattleTypes.h"
#include "world/combat/CharacterWrap.h"
#include "world/combat/TweenEffectController.h"
#include "world/effects/EffectController.h"
#include "world/scene/SceneController.h"

namespace G {

bool Monster::HasDebut(const NewMonsterPo& row) { return !row.debutType.Empty() && row.debutType.Text() != "0"; }

bool Monster::IsBoss() const {
  return monsterPo->subType == RoleType::MONSTER_BOSS || monsterPo->subType == RoleType::MONSTER_CLAN_BOSS;
}

void Monster::Started() {
  Character::Started();
  if (!IsBoss()) AddRoleShadow(true);
  AddAura(text::Int(monsterPo->aura, 0));
  InitMonsterPos();
  if (monsterPo->subType != kCart) return;
  cashCarrierAgent = Node().Add<NavAgent>();
  cashCarrierAgent->avoidance = false;
}

void Monster::Frame() {
  Character::Frame();
  if (!hasDestroyed) UpdateShowChat();
}

void Monster::InitMonsterPos() {
  if (!IsUnderWay()) return;
  // The run goes to the ground below the goal; where none is found, the monster stays and a line
  // is logged.
  if (const auto goal = GroundBelow(characterVo->targetPos)) return RunToPoint(*goal);
  DebugUtil::log("怪物的目标点没有刷寻路 targetPos:" + PlaceText(characterVo->targetPos), DebugUtil::INFO);
}

void Monster::AddModelObj(const Ref<SceneNode>& model, bool) {
  Character::AddModelObj(model, false);
  ScaleModel(monsterPo->size);
  // Read after ScaleModel, so it includes the row's size; Violent works from this value.
  ownScale = modelObj->Transform().LocalScale();
  if (!monsterPo->customMat.Empty()) ChangeMat(std::string(monsterPo->customMat.Text()));
  // The flag is cleared when the show ends, so a model added after that skips the entrance.
  if (characterVo->isDebutShow && HasDebut(*monsterPo)) {
    MakeEntrance();
  } else if (characterVo->type != RoleType::STORY_ROLE) {
    JoinBattle();
  }
  ShowChatMsg(Init);
  Facade::SendNotification(NotificationConstant::SHOW_MONSTER_NEWLINE_MSG, monsterPo->id);
}

// The new material keeps the model's own picture.
void Monster::ChangeMat(const std::string& matName) {
  static constexpr char kPicture[] = "_MainTex";
  const std::string bundle = "boss_mat_bundle_" + text::Lower(matName);
  // The load ends later, when the monster may be gone or have no renderer, so both are checked
  // then.
  AssetLoader::LoadAsync<Material>(bundle, matName, [me = RefTo(this), bundle](const Ref<Material>& loaded) {
    if (loaded && me && me->meshRendere) {
      auto materials = me->meshRendere->Materials();
      // A copy, because the picture set below belongs to this monster alone and must not reach the
      // loaded material.
      const auto custom = loaded->Copy();
      custom->Set(kPicture, me->meshRendere->OwnMaterial().TextureOf(kPicture));
      // Makes sure there is a first slot even for a renderer with no materials; the other slots
      // keep theirs.
      materials.resize(std::max<std::size_t>(materials.size(), 1));
      materials.front() = custom;
      me->meshRendere->SetMaterials(std::move(materials));
    }
    // Outside the check, so the bundle is also released when the load failed or the monster is
    // gone.
    AssetBundleManager::UnloadAssetBundle(bundle);
  });
}

// It can't be selected or fought until the show is over.
void Monster::MakeEntrance() {
  constexpr int kHiddenMs = 100;
  const auto parts = StringUtil::SplitOften1(monsterPo->debutType);
  // The parts are a kind and an effect: "1" and "5001" play effect 5001. Another kind, a missing
  // effect or no animator means battle at once.
  if (parts.size() < 2 || parts.front() != "1" || !animator) return JoinBattle();
  ChangeStatus(CharacterStatusType::IDLE);
  const auto delays = TweenEffectController::Instance();
  if (!delays || monsterPo->delayRefresh <= kHiddenMs) return JoinBattle();  // no time for a show

  const auto appear = [this, effect = text::Int(parts.at(1), 0)] {
    modelObj->SetActive(true);
    animator->SetBool(AnimationType::PARAMETERS_CHUCHANG, true);
    EffectController::Instance()->playRoleEffect(effect, &Node(), true);
  };
  const auto finish = [this] {
    animator->SetBool(AnimationType::PARAMETERS_CHUCHANG, false);
    characterVo->isDebutShow = false;
    JoinBattle();
  };
  modelObj->SetActive(false);
  delays->DelayToInvokeDo(WhenAlive(modelObj, appear), kHiddenMs * kMillisecond);
  // Both delays count from now: with a delayRefresh of 1500 the model appears at 100 ms and joins
  // the battle at 1500, after 1.4 seconds of show.
  delays->DelayToInvokeDo(WhenAlive(modelObj, finish), static_cast<float>(monsterPo->delayRefresh) * kMillisecond);
}

void Monster::JoinBattle() {
  if (!characterWrap) return;
  characterWrap->Init(false, true);
  if (monsterPo->subType != kCart)
    characterVo->isCanSelect = true;  // of a cart the server says whether it can be robbed
  characterWrap->RefreshIdentity();
}

void Monster::Violent(bool bol) {
  constexpr char kGlow[] = "_EffectColor";
  constexpr Color kRed{114 / 255.0f, 0, 0};
  constexpr float kSwollen = 2, kSeconds = 1;
  if (!modelObj || (!bol && !TweenEffectController::Instance())) return;
  isViolent = bol;
  for (const auto& renderer : Node().AllBelow<Renderer>()) {
    if (Material& material = renderer->OwnMaterial(); material.Has(kGlow))
      material.Set(kGlow, bol ? kRed : Color::Black);
  }
  // Measured from ownScale and not from the present scale, so a repeated call doesn't grow it
  // again: 1.5 goes to 3 and stays there until calm brings back 1.5.
  TweenUtil::scaleTo(modelObj, ownScale * (bol ? kSwollen : 1), kSeconds);
}

void Monster::Die() {
  constexpr int kGuardian = 230000102;  // of the first guide
  if (const auto scene = SceneController::Instance(); scene && monsterPo->id == kGuardian) {
    for (const int guarded : {NPC::kFirstFind, NPC::kRevealed}) {
      // The NPC reads this flag in its own frames: one of the two becomes visible, the other plays
      // its effect.
      if (const auto npc = scene->GetChracter(guarded)) npc->m_show = true;
    }
  }
  Character::Die();
  // Asked first, so a monster that was calm gets no colour change or tween.
  if (isViolent) Violent(false);
  if (NewGangProxy::IsGuildBoss(monsterPo)) NewGangProxy::BossAppear();
}

void Monster::Dispose() {
  // First: afterwards the selection reads as none.
  const auto scene = SceneController::Instance();
  if (scene && scene->selectCharacter && scene->selectCharacter->characterVo->id == characterVo->id) {
    scene->setSelectTarget({});
  }
  Character::Dispose();
  // Runs after the base Dispose, which must therefore leave monsterPo and a boss's characterVo
  // readable.
  if (IsBoss()) Facade::SendNotification(NotificationConstant::HIDE_BOSS_INFO_BAR, characterVo->id);
}

bool Monster::HpAbove(int percent) const {
  // Multiplies across in 64 bits, so nothing is rounded: of 1000, 301 is above 30 percent (30100 >
  // 30000) and 300 isn't. A maximum of 0 gives false.
  return characterVo->batHpMax > 0 &&
         std::int64_t{characterVo->batHp} * 100 > std::int64_t{characterVo->batHpMax} * percent;
}

bool Monster::HpBelow(int percent) const {
  // Strict like HpAbove, so at exactly the given percentage neither holds.
  return std::int64_t{characterVo->batHp} * 100 < std::int64_t{characterVo->batHpMax} * percent;
}

void Monster::UpdateShowChat() {
  constexpr float kPause = 5;
  constexpr int kTooWeak = 30;  // percent
  if (Clock::Time() - talkTime < kPause) return;
  // Set before the roll, so a failed roll also costs five seconds; otherwise it would be rolled
  // again in the next frame.
  talkTime = Clock::Time();
  if (RandomUtil::randomPercentage(monsterPo->talkRate) && HpAbove(kTooWeak)) ShowChatMsg(BattleRandom);
}

void Monster::CheckShowChat(int type, std::string_view value) {
  // A type outside 1 to 4 is ignored, and the value is read for HpUnder only.
  if (type < Init || type > BattleRandom || (type == HpUnder && !HpBelow(text::Int(value)))) return;
  ShowChatMsg(type);
}

Str Monster::PickChat(int type) const {
  if (monsterPo->talk.Empty()) return {};
  for (const auto& entry : StringUtil::SplitToList1(monsterPo->talk)) {
    if (entry.size() < 2 || text::TryInt(entry.front()) != type) continue;
    // Item 0 is the moment and the rest are text ids, so the draw starts at 1: the entry 2, 501,
    // 502 answers HpUnder with bounds 1 and 2.
    const int line = RandomUtil::getRandomInt(1, static_cast<int>(entry.size()) - 1);
    return KLocalization::GetLocalString(text::Int(entry.at(line), 0));
  }
  return {};
}

void Monster::ShowChatMsg(int type) {
  constexpr float kSeconds = 3;
  // A line that was really said restarts the pause, so a prompted remark also puts off the next
  // random one.
  if (Say(PickChat(type), kSeconds)) talkTime = Clock::Time();
}

}  // namespace G
