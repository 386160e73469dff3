/*
 * Plays a career's two role-creation effects when its model's animator enters a state that carries
 * a StateEvent with their index.
 */
#include "login/roles/Hero_Create.h"

#include "config/StaticGroup.h"
#include "config/records/CareerPo.h"
#include "world/effects/EffectController.h"

namespace G {

void Hero_Create::InitList(int clan) {
  const auto career = Find<CareerPo>(clan);
  List_Effect = {career->createTeXiao1, career->createTeXiao2};
}

void Hero_Create::PlayEffect(int index) {
  // Index 0 plays createTeXiao1, 1 createTeXiao2; other numbers do nothing.
  if (index < 0 || index >= std::ssize(List_Effect)) return;
  EffectController::playRoleEffect1(List_Effect.at(index), RefTo(&Node()));
}

void StateEvent::Entered(Animator& animator) {
  if (!mHero) mHero = animator.Node().Get<Hero_Create>();
  if (mHero) mHero->PlayEffect(index);
}

}  // namespace G
