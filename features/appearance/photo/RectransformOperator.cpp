/*
 * Puts frames and stickers on a photo and lets the player edit them. Making one sets its table
 * row, then its picture, then the parts its type needs, and the type decides each of these. An
 * edit takes the state before, changes the nodes and calls `Report`, which takes the state after.
 * The history answers with a state that every operator receives and only the one with the matching
 * node id takes on, without reporting again. Stickers made here are kept in a registry by node id,
 * which selecting and clearing go through.
 */
#include "features/appearance/photo/RectransformOperator.h"

#include "config/helpers/StringUtil.h"
#include "engine/assets/Sprite.h"
#include "engine/canvas/CanvasScale.h"
#include "engine/canvas/PointerTrigger.h"
#include "engine/device/Screen.h"
#include "engine/scene/Binder.h"
#include "engine/scene/Scene.h"
#include "engine/space/Camera.h"
#include "ui/UIManager.h"
#include "ui/UIViewLoader.h"
#include "ui/Widgets.h"

namespace G {

// There is one frame node, used again for each choice; a row without a picture hides it.
void RectransformOperator::CreateNew(int id, const Ref<RectransformOperator>& frameOper) {
  const std::string picture(PhotoDecoration(id)->trueP.Text());
  picture.empty() ? frameOper->Node().SetActive(false) : frameOper->CreateNew(id, picture);
}

void RectransformOperator::CreateNew(int id, const Ref<SceneNode>& parentObj) {
  constexpr float kAside = 50;
  const auto pictures = StringUtil::Split(PhotoDecoration(id)->trueP, '|');
  // "a|b" puts a at -50 and b at 50, while a single picture stays in the middle at 0.
  float x = pictures.size() > 1 ? -kAside : 0;
  for (const std::string& picture : pictures) {
    Make(kTemplate, parentObj, x)->CreateNew(id, picture);
    x = kAside;
  }
}

void RectransformOperator::CreateNewFromPt(const Data::PtPhotoDecorateTemplate& temp, const Ref<SceneNode>& parentObj) {
  PhotoDecoration(temp.ID.value_or(0));  // an unknown one must not leave a blank sticker behind
  CreateNewFromPt(temp, Make(kSavedTemplate, parentObj, 0));
}

// The state has to come last: `CreateNew` forgets the stored size and gives a mark the default
// words of its row, both of which the saved state then replaces.
void RectransformOperator::CreateNewFromPt(const Data::PtPhotoDecorateTemplate& temp,
                                           const Ref<RectransformOperator>& oper) {
  oper->CreateNew(temp.ID.value_or(0), temp.PicName.value_or(""));
  oper->ApplyModification(temp);
}

void RectransformOperator::ClearAll() {
  // The registry is emptied before the first node is destroyed, so nothing that happens on the way
  // can disturb this loop. The frame of the window is not in it, since only `Make` registers.
  for (const auto& [identity, oper] : std::exchange(Registered(), {})) Destroy(RefTo(&oper->Node()));
}

RectransformOperator::Registry& RectransformOperator::Registered() {
  // Stickers can also go away with their parent. Dropping the dead references at each access lets
  // the callers use every entry without a check.
  std::erase_if(s_DictOper, [](const auto& entry) { return !entry.second; });
  return s_DictOper;
}

Ref<RectransformOperator> RectransformOperator::Make(std::string_view path, const Ref<SceneNode>& parentObj, float x) {
  const auto oper = UIViewLoader::LoadUITemplate<RectransformOperator>(ResourcesMgr::Load<SceneNode>(path), parentObj);
  SceneNode& node = oper->Node();
  node.Transform().SetLocalPosition({x, 0, 0});
  node.Transform().SetLocalRotation({});
  node.SetLayer(parentObj->Layer());
  // The key is the id that `GetCurrentModiData` stores as `HashCode`.
  return Registered()[node.Id()] = oper;
}

void RectransformOperator::CreateNew(int id, const std::string& picName) {
  constexpr auto kType = PhotoModificationType::CreateNew;
  // Must be taken before `_PO` and the picture change. For a frame that is showing, undo then
  // brings the former picture back.
  auto before = _PO && Node().Active() ? GetCurrentModiData(kType) : nullptr;  // of the frame that it replaces
  // The row comes first, because `SetPicture` and `ShowPartsOfType` both ask for the type.
  _PO = PhotoDecoration(id);
  Node().SetActive(true);
  SetPicture(picName);
  ShowPartsOfType();
  if (Type() == TakePhotoType::Ticket || Type() == TakePhotoType::Mark) BindEvents();
  if (!before) {
    before = GetCurrentModiData(kType);
    // Nothing was shown before, so the earlier state is the new one but hidden: undo hides the
    // sticker and redo shows it.
    before->IsActive = false;
  }
  Report(before);
}

// A frame has neither handles nor words. A picture sticker can be mirrored and has no words; a
// mark is the other way round.
void RectransformOperator::ShowPartsOfType() {
  if (Type() == TakePhotoType::Frame) return HideParts(m_BtnRemoveOper, m_BtnRROper, m_BtnScaleOper, m_TxtDesc);
  const bool hasWords = Type() == TakePhotoType::Mark;
  if (!hasWords && Type() != TakePhotoType::Ticket) return;
  ShowPart(m_BtnScaleOper, !hasWords);
  ShowPart(m_TxtDesc, hasWords);
  if (!hasWords) return;
  Str words = _PO->words;
  KLocalization::GetLocalStringByStringParm(words);
  m_TxtDesc->SetText(words.Text());
}

void RectransformOperator::SetPicture(const std::string& picName) {
  m_PicName = picName;
  // A new picture has no stored size yet. `TakeOn` sets one afterwards if the state has it.
  sized_ = false;
  m_TargetObject->SetColor(Color::White);
  // A frame fills the screen and would otherwise catch the touches meant for what it covers.
  m_TargetObject->catchesTouches = Type() != TakePhotoType::Frame;
  if (Type() != TakePhotoType::Frame) {
    // The sprite may come after `TakeOn` has run, so the flag is read on arrival and not now;
    // `WhenAlive` drops the call if the sticker has gone by then.
    return ShowSprite(m_TargetObject, "takephotoicons_ui", picName, false, WhenAlive(RefTo(this), [this] {
                        if (!sized_) m_TargetObject->NativeSize();
                      }));
  }
  // The name has a part before the colon and the file after it: "a:b" loads b.
  const std::string file = StringUtil::Split(picName, ':').at(1);
  const auto frame = ResourcesMgr::loadSpriteSync(file);
  m_TargetObject->SetSprite(frame);
  // Pixels become canvas units: a screen of 1920 by 1080 with a factor of 1.5 gives 1280 by 720.
  m_TargetObject->Box().SetSize(Screen::Size() / UIManager::canvasScaler()->Factor());
}

void RectransformOperator::SetEditEnable(bool value) const {
  if (Type() != TakePhotoType::Ticket && Type() != TakePhotoType::Mark) return;
  // A mark is left out, as `ShowPartsOfType` has hidden its mirror button for good.
  if (Type() == TakePhotoType::Ticket) ShowPart(m_BtnScaleOper, value);
  ShowPart(m_BtnRemoveOper, value);
  ShowPart(m_BtnRROper, value);
}

Ptr<ModificationData> RectransformOperator::GetCurrentModiData(PhotoModificationType type) const {
  // Without a sprite or a stored size the box says nothing about the picture. A size of 0 marks
  // that, and `TakeOn` then leaves the sizing to the sprite.
  const Vector2 size = sized_ || m_TargetObject->GetSprite() ? m_TargetObject->Box().Size() : Vector2();
  return New<ModificationData>(ModificationData{.MType = type,
                                                .HashCode = Node().Id(),
                                                .ID = ID(),
                                                .PicName = m_PicName,
                                                .IsActive = Node().Active(),
                                                .Position = Node().NeedRect().Anchored(),
                                                .MirrorX = m_TargetObject->Node().Transform().LocalScale().x,
                                                .Rotation = Node().Transform().Rotation(),
                                                .TargetW = size.x,
                                                .TargetH = size.y,
                                                .Txt = m_TxtDesc->GetText(),
                                                .TxtScale = m_TxtDesc->Node().Transform().LocalScale().x});
}

// Call it after the change, since the second state is read here. The type of the change is carried
// by `before`.
void RectransformOperator::Report(const Ptr<ModificationData>& before) {
  m_Notifier.Send(before->MType, {before, GetCurrentModiData(before->MType)});
}

void RectransformOperator::ApplyModification(const ModificationData& record) {
  Node().SetActive(record.IsActive);
  // Before `TakeOn`, because it resets `sized_` and would lose the size of the record.
  SetPicture(record.PicName);
  TakeOn(record);
}

void RectransformOperator::ApplyModification(const Data::PtPhotoDecorateTemplate& temp) {
  Node().SetActive(true);
  TakeOn(ModificationData::Of(temp));
}

void RectransformOperator::TakeOn(const ModificationData& state) {
  Node().NeedRect().SetAnchored(state.Position);
  Node().Transform().SetRotation(state.Rotation);
  auto& picture = m_TargetObject->Node().Transform();
  // Only x carries the mirroring, as 1 or -1 at the usual scale; y and z keep what they have.
  picture.SetLocalScale({state.MirrorX, picture.LocalScale().y, picture.LocalScale().z});
  sized_ = state.TargetW > 0;  // else it was kept before its sprite had come
  if (sized_) m_TargetObject->Box().SetSize({state.TargetW, state.TargetH});
  m_TxtDesc->SetText(state.Txt);
  m_TxtDesc->Node().Transform().SetLocalScale({state.TxtScale, state.TxtScale, 1});
}

void RectransformOperator::Fields(Binder& b) {
  b.Part(m_TargetObject, "Picture");
  b.Part(m_TxtDesc, "Words");
  b.Part(m_OperateContainer, "Handles");
  b.Part(m_GoImgWF, "Handles/Outline");
  b.Part(m_BtnScaleOper, "Handles/Mirror");
  b.Part(m_BtnRemoveOper, "Handles/Remove");
  b.Part(m_BtnRROper, "Handles/Turn");
}

void RectransformOperator::Created() {
  m_Notifier.Add(StepModify::Apply, this, &RectransformOperator::ApplyModify);
  uicamera = World::FindTag("UI Camera")->Get<Camera>();
  m_TxtDesc->SetText("");
  m_OperateContainer->SetActive(false);
}

void RectransformOperator::Frame() {
  // Done on each frame, since the picture changes its size when a sprite arrives, when a state is
  // applied and while the handle is dragged.
  for (const auto& part : {m_OperateContainer, m_GoImgWF}) part->NeedRect().SetSize(m_TargetObject->Box().Size());
}

void RectransformOperator::ApplyModify(const Notification& note) {
  const auto step = note.Params.at(0).As<Ptr<ModificationData>>();
  // The notification reaches all operators. The node id picks one, which is why a removed sticker
  // must keep its node.
  if (step->HashCode == Node().Id()) ApplyModification(*step);
}

// Touches.

void RectransformOperator::BindEvents() {
  Click(m_TargetObject, [this] { Select(); });
  Click(m_TxtDesc, [this] {
    // `Select` toggles, so calling it on a selected mark would hide the handles while its words
    // are being edited.
    if (!m_OperateContainer->Active()) Select();
    m_Notifier.Send(TakePhotoNotifiyType::ActiveInput, {m_TxtDesc});
  });
  Click(m_BtnScaleOper, [this] { Mirror(); });
  Click(m_BtnRemoveOper, [this] { Remove(); });
  // The words can lie over the picture, so both are grips, and they share one drag state.
  for (SceneNode* grip : {&m_TargetObject->Node(), &m_TxtDesc->Node()}) {
    OnDrag(*grip, move_, PhotoModificationType::MovePosition, {this, &RectransformOperator::Move});
  }
  OnDrag(m_BtnRROper->Node(), turn_, PhotoModificationType::ScaleAndRotate,
         {this, &RectransformOperator::TurnAndScale});
}

// Reports once, when the drag ends, so a whole drag is one step of the history however many moves
// it had. `drag` is captured by reference and must be a member of this operator. Assigning the
// entries replaces earlier ones, so binding again does not double them.
void RectransformOperator::OnDrag(SceneNode& node, Drag& drag, PhotoModificationType type, Delegate<Vector2> step) {
  const auto begin = [this, &drag, type](const PointerData& pointer) {
    // With the centre at (100, 100) and the finger at (110, 95) the offset is (10, -5). `Move`
    // takes it off again, so the sticker does not jump under the finger.
    drag = {GetCurrentModiData(type), pointer.position - OnScreen(Node())};
  };
  const auto end = [this, &drag](const PointerData&) { Report(drag.start); };
  node.GetOrAdd<PointerTrigger>()->entries = {
      {PointerKind::BeginDrag, begin},
      {PointerKind::Drag, [step](const PointerData& pointer) { step(pointer.position); }},
      {PointerKind::EndDrag, end},
  };
}

void RectransformOperator::Select() const {
  for (const auto& [identity, oper] : Registered()) {
    // One pass hides the handles of all others and flips those of this one. Its own state is read
    // only at its own entry, before it is set.
    oper->m_OperateContainer->SetActive(oper.Get() == this && !m_OperateContainer->Active());
  }
}

void RectransformOperator::Move(Vector2 pointer) {
  const Vector3 place = uicamera->ScreenToWorld(pointer - move_.offset);
  // The depth stays, so a drag cannot change which sticker lies in front.
  Node().Transform().SetPosition({place.x, place.y, Node().Transform().Position().z});
}

void RectransformOperator::TurnAndScale(Vector2 pointer) {
  // On the centre the pointer has no direction, and a size of nothing could never grow again.
  const Vector2 centre = OnScreen(Node()), now = pointer - centre;
  if (now == Vector2()) return;
  // Stored before the check below, so that a drag begun exactly on the centre has a direction to
  // compare with at its next step.
  const Vector2 before = std::exchange(turn_.offset, now);
  if (before == Vector2()) return;

  // The cross product gives the side of the turn, which `Angle` lacks. From (1, 0) to (0, 1) it is
  // 1 * 1 - 0 * 0 = 1, a positive quarter turn; the way back gives -1.
  const float sideways = before.x * now.y - before.y * now.x;
  if (sideways != 0) Node().Transform().Turn(Vector3::Forward, std::copysign(Angle(Vector3(before), now), sideways));

  // Measured against the last step, not the start of the drag, so the factors multiply up. From
  // 100 to 150 pixels is 1.5: a box of 200 by 100 becomes 300 by 150, and the words grow alike
  // through their scale.
  const float ratio = Length(now) / Length(before);
  m_TargetObject->Box().SetSize(m_TargetObject->Box().Size() * ratio);
  auto& words = m_TxtDesc->Node().Transform();
  words.SetLocalScale(Scale(words.LocalScale(), {ratio, ratio, 1}));
}

void RectransformOperator::Mirror() {
  const auto before = GetCurrentModiData(PhotoModificationType::Mirror);
  auto& picture = m_TargetObject->Node().Transform();
  // Flips the picture's node alone, so the handles stay the right way round; a second call
  // restores it.
  picture.SetLocalScale(Scale(picture.LocalScale(), {-1, 1, 1}));
  Report(before);
}

void RectransformOperator::Write(const std::string& words) {
  const auto before = GetCurrentModiData(PhotoModificationType::TxtChange);
  m_TxtDesc->SetText(words);
  Report(before);
}

// Only hidden, so that the history can bring it back.
void RectransformOperator::Remove() {
  const auto before = GetCurrentModiData(PhotoModificationType::Delete);
  Node().SetActive(false);
  Report(before);
}

Vector2 RectransformOperator::OnScreen(const SceneNode& node) const {
  return uicamera->WorldToScreen(node.Transform().Position());
}

}  // namespace G
