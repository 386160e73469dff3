/*
 * Runs one state at a time for a character. A constant table pairs each status id with a function
 * that builds its state; RegistStatus uses it to fill the character's own map, and ChangeStatus
 * and Update reach only what that map holds. So a status has to be registered before it can be
 * entered.
 */
#include "world/states/CharacterFsm.h"

#include "features/pets/AINewPetStates.h"
#include "util/DebugUtil.h"
#include "util/Format.h"
#include "world/states/AIStates.h"
#include "world/states/BaseStates.h"
#include "world/states/CharacterMove.h"
#include "world/states/JumpStates.h"

namespace G {

namespace {

// Gives every state class a plain function of one signature, so that all of them fit in a constant
// table.
template <class State>
Ptr<ICharacterStatus> CharacterFsmMake(Character& owner) {
  return New<State>(owner);
}

struct CharacterFsmRow {
  int type;
  Ptr<ICharacterStatus> (*make)(Character&);
};

constexpr CharacterFsmRow kCharacterFsmStates[] = {
    {CharacterStatusType::IDLE, CharacterFsmMake<CharacterIdle>},
    {CharacterStatusType::MOVE, CharacterFsmMake<CharacterMove>},
    {CharacterStatusType::JUMP_UP, CharacterFsmMake<CharacterJumpUp>},
    {CharacterStatusType::JUMP_DOWN, CharacterFsmMake<CharacterJumpDown>},
    {CharacterStatusType::JUMP_CUSION, CharacterFsmMake<CharacterJumpCusion>},
    {CharacterStatusType::DIE, CharacterFsmMake<CharacterDie>},
    {CharacterStatusType::PLAY_ANIMATION, CharacterFsmMake<CharacterPlayAnimation>},
    {CharacterStatusType::Battle, CharacterFsmMake<CharacterBattle>},
    {AIStatusType::AI_NOTHING, CharacterFsmMake<AINothing>},
    {AIStatusType::AI_PLAYER_IDLE, CharacterFsmMake<AIPlayerIdle>},
    {AIStatusType::AI_PLAYER_FOLLOW, CharacterFsmMake<AIPlayerFollowCaptain>},
    {AIStatusType::AI_PLAYER_AUTOBATTLE, CharacterFsmMake<AIPlayerAutoBattle>},
    {AIStatusType::AI_NPC_IDLE, CharacterFsmMake<AINpcIdle>},
    {AIStatusType::AI_NPC_FOLLOW, CharacterFsmMake<AINpcFollow>},
    {AIStatusType::AI_NEW_PET_IDLE, CharacterFsmMake<AINewPetIdle>},
    {AIStatusType::AI_NEW_PET_FOLLOW, CharacterFsmMake<AINewPetFollow>},
};

}  // namespace

void CharacterFsm::RegistStatus(int type) {
  // A second registration keeps the existing state and whatever it has stored.
  if (states_.contains(type)) return;
  const auto* row = std::ranges::find(kCharacterFsmStates, type, &CharacterFsmRow::type);
  if (row == std::end(kCharacterFsmStates)) {
    return DebugUtil::log(Format("CharacterFsm.registStatus:注册的状态不存在：{0}", type), DebugUtil::ERROR);
  }
  states_[type] = row->make(me_);
}

// The new state is asked before the old one is left, so a refusal leaves the old one running. On a
// restart both are the same object, and IsEnter stores its parameter before Exit runs.
void CharacterFsm::ChangeStatus(int type, bool isReset, int param) {
  if (type == currentStatus && !isReset) return;
  const auto next = GetStatus(type);
  if (!next || !next->IsEnter(param)) return;
  // The initial IDLE is never entered through here, yet its Exit runs on the first change if it is
  // registered.
  if (const auto current = GetStatus(currentStatus)) current->Exit();
  // Set before Enter, because CharacterMove updates from its Enter and does nothing unless MOVE is
  // already current.
  currentStatus = type;
  next->Enter();
}

void CharacterFsm::Update() {
  // The local pointer keeps the state alive through its own Update, even if the map is cleared
  // meanwhile.
  if (const auto current = GetStatus(currentStatus)) current->Update();
}

Ptr<ICharacterStatus> CharacterFsm::GetStatus(int stc) const {
  const auto found = states_.find(stc);
  return found == states_.end() ? nullptr : found->second;
}

}  // namespace G
