#pragma once

#include "engine/scene/Component.h"
#include "features/appearance/photo/ModificationData.h"
#include "features/appearance/photo/TakePhoto.h"
#include "framework/Notifier.h"

namespace G {

// A frame or a sticker on a photo. The player drags, turns, scales, mirrors and removes a sticker; each change is
// reported to the edit history with the states before and after, which sends them back.
class RectransformOperator : public Component {
 public:
  static constexpr char kTemplate[] = "UI/TakePhoto/SmallTicket";
  static constexpr char kSavedTemplate[] = "Template/TakePhoto/SmallTicket";  // for those of a photo template

  Ref<Image> m_TargetObject;
  Ref<SceneNode> m_OperateContainer;  // shown while the sticker is selected
  Ref<SceneNode> m_GoImgWF;
  Ref<Button> m_BtnScaleOper;  // mirrors
  Ref<Button> m_BtnRemoveOper;
  Ref<Button> m_BtnRROper;  // the handle that turns and scales
  Ref<Text> m_TxtDesc;

  // All that take an id raise on an unknown one.
  static void CreateNew(int id, const Ref<RectransformOperator>& frameOper);
  static void CreateNew(int id, const Ref<SceneNode>& parentObj);  // a sticker for each of its pictures
  static void CreateNewFromPt(const Data::PtPhotoDecorateTemplate& temp, const Ref<SceneNode>& parentObj);
  static void CreateNewFromPt(const Data::PtPhotoDecorateTemplate& temp, const Ref<RectransformOperator>& oper);
  static void ClearAll();  // the stickers that were made here

  int ID() const { return _PO ? _PO->id : 0; }
  void CreateNew(int id, const std::string& picName);
  void SetPicture(const std::string& picName);
  void Write(const std::string& words);
  void SetEditEnable(bool value) const;
  Ptr<ModificationData> GetCurrentModiData(PhotoModificationType type) const;
  void ApplyModification(const ModificationData& record);
  void ApplyModification(const Data::PtPhotoDecorateTemplate& temp);

 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Frame() override;

 private:
  using Registry = std::map<int, Ref<RectransformOperator>>;
  struct Drag {
    Ptr<ModificationData> start;
    Vector2 offset;  // from the centre to the pointer, in pixels
  };

  static Registry& Registered();
  static Ref<RectransformOperator> Make(std::string_view path, const Ref<SceneNode>& parentObj, float x);

  TakePhotoType Type() const { return static_cast<TakePhotoType>(_PO ? _PO->type : 0); }
  void ShowPartsOfType();
  void BindEvents();
  void Report(const Ptr<ModificationData>& before);
  void OnDrag(SceneNode& node, Drag& drag, PhotoModificationType type, Delegate<Vector2> step);
  void Select() const;
  void Move(Vector2 pointer);
  void TurnAndScale(Vector2 pointer);
  void Mirror();
  void Remove();
  void ApplyModify(const Notification& note);
  void TakeOn(const ModificationData& state);
  Vector2 OnScreen(const SceneNode& node) const;

  static inline Registry s_DictOper;

  Notifier m_Notifier{RefTo(this)};
  Ref<Camera> uicamera;
  Row<DecoratePo> _PO;
  std::string m_PicName;
  bool sized_ = false;  // the picture has a stored size, which a sprite that comes late must leave alone
  Drag move_, turn_;
};

}  // namespace G
