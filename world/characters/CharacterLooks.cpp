/*
 * Puts a model on a character, builds the bar over its head, and shows or hides what belongs to
 * the model. AddModelObj takes skin, detail switcher and animator from the new model, asks for the
 * bar, and then restores the hidden state kept in visibel. The bar is made once, outlives a change
 * of model, and is filled from characterVo according to the type. The setters for name, title and
 * level can be called before there is a bar; a level stored by then is shown when the bar is made.
 */
#include "config/helpers/ShownName.h"
#include "config/records/NewMonsterPo.h"
#include "engine/motion/Animator.h"
#include "engine/space/Collider.h"
#include "engine/space/Records.h"
#include "engine/space/Renderer.h"
#include "engine/widgets/Image.h"
#include "features/chat/ChatProxy.h"
#include "hud/headbars/CharacterInfoBar.h"
#include "hud/headbars/CharacterInfoLayer.h"
#include "resource/bundles/AssetProxy.h"
#include "util/Text.h"
#include "world/actions/CharacterEvent.h"
#include "world/characters/CharacterMgr.h"
#include "world/characters/Horse.h"
#include "world/characters/Knight.h"
#include "world/characters/Monster.h"
#include "world/characters/NPC.h"
#include "world/characters/Player.h"
#include "world/characters/SceneNodeFactory.h"
#include "world/story/StoryMgr.h"

namespace G {

// Swaps in a new model. The fields taken from the old one are all read anew here, since they would
// otherwise point into a destroyed node.
void Character::AddModelObj(const Ref<SceneNode>& model, bool) {
  Destroy(modelObj);
  modelObj = model;
  model->SetParent(&Node());
  model->Transform().SetLocalPosition({0, petHeight, 0});
  model->Transform().SetLocalRotation({});
  meshRendere = SceneNodeFactory::SkinOf(model);
  lodSwitcher = meshRendere ? meshRendere->Node().Get<DetailSwitcher>() : nullptr;
  animator = model->Get<Animator>();
  // Must come before visibel is read below: filling the bar of an NPC whose row has showNpc off
  // calls SetVisibel(false), and that has to reach the new model.
  AddCharacterInfoBar();

  const bool actor = characterVo->type == RoleType::STORY_ROLE;
  if ((actor || As<Player>() || As<Monster>() || As<Knight>()) && !model->Get<CharacterEvent>()) {
    model->Add<CharacterEvent>()->_me = this;
  }
  // Someone already dead when the model arrives has to take the dead pose now, as the new animator
  // knows nothing of it.
  if (characterVo->state == RoleType::STATE_DIE) ChangeStatus(CharacterStatusType::DIE, true);
  // The wish to hide is saved before visibel is reset. Without the reset, SetVisibel(false) would
  // find the flag already false and return, leaving the new model in view. Story actors stay
  // visible during a cutscene.
  const bool hidden = !visibel || (!actor && StoryMgr::isPlayingCG);
  visibel = true;  // as the new model is
  if (hidden) SetVisibel(false);
}

// Multiplies the present scale, so calls add up: 1.5 twice gives 2.25. A model must be attached.
void Character::ScaleModel(Cell size) {
  Transform& place = modelObj->Transform();
  place.SetLocalScale(place.LocalScale() * text::Float(size, 1));
}

// Returns early when nothing changes, so parts added while hidden are not touched by a second call
// with the same value. Knights take their own path before that test.
void Character::SetVisibel(bool shown) {
  if (As<Knight>()) return ShowCompanion(shown);
  if (visibel == shown) return;
  visibel = shown;
  const auto player = As<Player>();
  if (meshRendere) meshRendere->SetEnabled(shown);
  // A player with a skin keeps the model node active and loses just the skin; weapon, body effect
  // and horse are switched separately below.
  if (modelObj && !(meshRendere && player)) modelObj->SetActive(shown);
  if (dustEffect && characterVo->type != RoleType::PLAYER) dustEffect->SetActive(shown);
  if (m_collider) m_collider->SetEnabled(shown);
  if (shadow) shadow->SetActive(shown && isShowShadow);
  if (lodSwitcher) lodSwitcher->SetEnabled(shown);
  if (player) {
    player->ShowOrHideWeapon(shown);
    if (player->bodyEffect) player->bodyEffect->SetActive(shown);
    if (player->horse && characterVo->horseResourceId > 0) player->horse->SetVisibel(shown);
  } else if (As<Horse>() && dustEffect) {
    // Narrows what was set above: the dust of a horse shows while it is both visible and moving.
    dustEffect->SetActive(shown && isMove);
  }
}

// Has no early return, so repeating a value applies it again to parts that came later. The model
// node stays active; below the animator, the children with an Animator of their own are switched.
void Character::ShowCompanion(bool shown) {
  visibel = shown;
  if (dustEffect) dustEffect->SetActive(shown);
  if (meshRendere) meshRendere->SetEnabled(shown);
  if (m_collider) m_collider->SetEnabled(shown);
  if (!animator) return;
  for (const auto& part : animator->Node().Children()) {
    if (part->Get<Animator>()) part->SetActive(shown);
  }
}

void Character::PlayAnimation(std::string_view animationName, float transitionDuration) {
  if (animator) animator->CrossFade(animationName, transitionDuration);
}

void Character::AddCharacterInfoBar() {
  constexpr Vector3 kOffScreen{1000, 1000, 0};
  // An existing bar is kept, which lets AddModelObj call this for each new model.
  if (characterInfoBar || As<Horse>() || characterVo->type <= RoleType::STORY_ROLE) return;
  const auto layer = CharacterInfoLayer::GetInfoLayer();
  if (!layer) return;
  const auto source = AssetProxy::Load<SceneNode>(CharacterInfoBar::kPath);
  if (!source) return;
  const auto bar = SceneNode::Copy(source, layer->headInfoLayer);
  // Keeps the new bar out of view until it is given its place.
  bar->Transform().SetLocalPosition(kOffScreen);
  bar->ToFirst();
  // The field must be set before FillInfoBar, whose helpers either use it unchecked or do nothing
  // without it.
  characterInfoBar = bar->Get<CharacterInfoBar>();
  characterInfoBar->character = this;
  characterInfoBar->SetHpValue(characterVo->batHp);
  characterInfoBar->init();
  FillInfoBar();
}

// Applies what depends on the type. Types not listed keep the bar as init left it.
void Character::FillInfoBar() {
  switch (characterVo->type) {
    case RoleType::PLAYER:
    case RoleType::ROBOT:
      SetTitleName(characterVo->titleName);
      SetWuXueLevel(characterVo->zjLv, false);
      return characterInfoBar->SetTeamIcon(characterVo->isLeader > 0);
    case RoleType::NPC:
      return FillNpcInfoBar();
    case RoleType::MONSTER:
      // A monster with more than one blood bar keeps its name whatever showName says.
      if (const auto monster = As<Monster>(); monster && monster->monsterPo->bloodBarNum <= 1) {
        if (!monster->monsterPo->showName) characterInfoBar->ShowOrHideTxtName(false);
      }
      return;
    case RoleType::KNIGHT:
    case RoleType::PET:
      return characterInfoBar->ShowOrHideTxtName(true);
    case RoleType::CHEST:
    case RoleType::COLLECTION:
    case RoleType::AIRWALL:
    case RoleType::AIRWALL_FAKE:
      // Characters of these four types must be NPC objects with a monsterPo, as both are used
      // unchecked.
      if (!As<NPC>()->monsterPo->showName) characterInfoBar->ShowOrHideTxtName(false);
  }
}

void Character::FillNpcInfoBar() {
  const auto row = As<NPC>()->monsterPo;
  characterInfoBar->SetfunctionName(row->functionName());
  // The name goes when the row says so or the record has a robotId; a wedding NPC has it switched
  // on, and others keep what init chose.
  if (!row->showName || characterVo->robotId != 0) {
    characterInfoBar->ShowOrHideTxtName(false);
  } else if (SceneNodeFactory::isWeddingNPC(row->id)) {
    characterInfoBar->ShowOrHideTxtName(true);
  }
  if (!row->showNpc) SetVisibel(false);
}

void Character::DisposeCharacterInfo() {
  // The field is emptied before the node is destroyed, so a second call does nothing and
  // AddCharacterInfoBar can build a new bar.
  if (const auto bar = std::exchange(characterInfoBar, {})) Destroy(RefTo(&bar->Node()));
}

void Character::Rename(const std::string& name) {
  // The record takes the name even without a bar; the bar then shows it as the record gives it
  // back.
  characterVo->SetName(ShownName(name));
  if (characterInfoBar) characterInfoBar->SetTxtName(characterVo->name());
}

void Character::SetTitleName(const std::string& name) {
  // The name is passed on without being stored, whereas the title comes from the record.
  if (characterInfoBar) characterInfoBar->SetTitleName(characterVo->title, name);
}

// With IsSet false the level is just displayed, as FillInfoBar does with the one already in the
// record.
void Character::SetWuXueLevel(int level, bool IsSet) {
  if (IsSet) characterVo->zjLv = level;
  if (characterInfoBar) characterInfoBar->SetWuXueLevelImg(level);
}

bool Character::IsFreeToSpeak() const {
  // A bar that has no chatMsgBg counts as free.
  return characterInfoBar && !(characterInfoBar->chatMsgBg && characterInfoBar->chatMsgBg->Node().Active());
}

// Returns whether the line was handed to the bar. It does not look at a bubble already open; a
// caller who cares asks IsFreeToSpeak first.
bool Character::Say(const Str& line, float seconds, int headOffset) {
  const auto chat = ChatProxy::Instance();
  if (line.Empty() || !characterInfoBar || !chat) return false;
  characterInfoBar->ShowChatMsg(chat->SendStr(line.Text()), seconds, headOffset, "");
  return true;
}

void Character::SetHpBarShow(bool shown) {
  if (characterInfoBar) characterInfoBar->SetHpBarIsShow(shown);
}

}  // namespace G
