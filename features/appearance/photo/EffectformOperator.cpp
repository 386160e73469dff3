/*
 * Shows one decorating effect at a time over a photo by turning on the child node named after it.
 * CreateNew hides the effect in use, remembers the new operator and lets Create play the effect.
 * The operator also listens for steps to apply and reacts to those that carry the id of its own
 * node.
 */
#include "features/appearance/photo/EffectformOperator.h"

#include "engine/scene/Binder.h"
#include "features/appearance/photo/TakePhoto.h"
#include "world/effects/EffectController.h"

namespace G {

void EffectformOperator::CreateNew(int id, const Ref<EffectformOperator>& oper) {
  // Must come before the assignment, while s_CurrentEffect still points to the operator whose
  // effect is to be hidden.
  ClearAll();
  s_CurrentEffect = oper;
  oper->Create(id);
}

void EffectformOperator::CreateNewFromPt(const Data::PtPhotoDecorateTemplate& temp,
                                         const Ref<EffectformOperator>& oper) {
  // A template without an id counts as id 0, which Create then looks up like any other.
  CreateNew(temp.ID.value_or(0), oper);
}

void EffectformOperator::ClearAll() {
  if (s_CurrentEffect) s_CurrentEffect->HideHolders();
}

void EffectformOperator::Create(int id) {
  _Id = id;
  const std::string effect(PhotoDecoration(id)->trueP.Text());
  HideHolders();
  const auto holder = Node().Find(effect);
  holder->SetActive(true);
  EffectController::Instance()->playEffect(EffectController::EffectPathFolderOther, effect, holder,
                                           {.isClearEffect = false});
}

// The id alone is not enough: _Id keeps its value after HideHolders, so one holder must be active
// as well.
bool EffectformOperator::Shows(int id) const {
  return id == _Id && std::ranges::any_of(m_GoEffects, [](const auto& holder) { return holder->Active(); });
}

// Mirror and sizes are a neutral 1, as an effect is neither flipped nor scaled. HashCode is the
// node's id, by which ApplyModify knows its own steps.
Ptr<ModificationData> EffectformOperator::GetCurrentModiData(PhotoModificationType type) const {
  return New<ModificationData>(ModificationData{.MType = type,
                                                .HashCode = Node().Id(),
                                                .ID = _Id,
                                                .IsActive = Node().Active(),
                                                .MirrorX = 1,
                                                .TargetW = 1,
                                                .TargetH = 1,
                                                .TxtScale = 1});
}

void EffectformOperator::ApplyModification(const ModificationData& data) {
  if (data.MType == PhotoModificationType::UseEffect) Node().SetActive(!Node().Active());
}

void EffectformOperator::Fields(Binder& b) { b.EachChild(m_GoEffects, "", 0); }

void EffectformOperator::Created() {
  m_Notify.Add(StepModify::Apply, this, &EffectformOperator::ApplyModify);
  // Whatever the template left active is hidden until Create picks an effect.
  HideHolders();
}

void EffectformOperator::ApplyModify(const Notification& note) {
  const auto step = note.Params.at(0).As<Ptr<ModificationData>>();
  // A step reaches this handler whichever operator it is meant for; those of others are passed
  // over.
  if (step->HashCode == Node().Id()) ApplyModification(*step);
}

void EffectformOperator::HideHolders() const {
  for (const auto& holder : m_GoEffects) holder->SetActive(false);
}

}  // namespace G
