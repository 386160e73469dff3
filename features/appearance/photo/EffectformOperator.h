#pragma once

#include "engine/scene/Component.h"
#include "features/appearance/photo/ModificationData.h"
#include "framework/Notifier.h"

namespace G {

// Lays one effect over a photo. Its node has a child for each effect, named as the effect's file.
class EffectformOperator : public Component {
 public:
  // Each makes `oper` the one in use, and hides the effect of the one before.
  static void CreateNew(int id, const Ref<EffectformOperator>& oper);
  static void CreateNewFromPt(const Data::PtPhotoDecorateTemplate& temp, const Ref<EffectformOperator>& oper);
  static void ClearAll();

  int ID() const { return _Id; }
  bool Shows(int id) const;
  void Create(int id);  // raises on an unknown id
  Ptr<ModificationData> GetCurrentModiData(PhotoModificationType type) const;
  void ApplyModification(const ModificationData& data);

 protected:
  void Fields(Binder& b) override;
  void Created() override;

 private:
  void ApplyModify(const Notification& note);
  void HideHolders() const;

  static inline Ref<EffectformOperator> s_CurrentEffect;

  Notifier m_Notify{RefTo(this)};
  std::vector<Ref<SceneNode>> m_GoEffects;
  int _Id = 0;
};

}  // namespace G
