/*
 * Runs the photo window: a still of the scene lies at the back, and over it the player puts
 * stickers, a frame and effects, then takes a picture of the screen. Choosing a tab fills the list
 * from the table, and choosing an item passes its row to the operator of its kind. Changes to
 * stickers reach the history, which enables the undo and redo buttons. Closing switches the filter
 * off and gives back the still and the history.
 */
#include "features/appearance/photo/TakePhotoMediator.h"

#include "config/define/TaskType.h"
#include "engine/assets/Texture.h"
#include "engine/canvas/Canvas.h"
#include "engine/device/Device.h"
#include "engine/device/Screen.h"
#include "engine/scene/Scene.h"
#include "engine/space/Camera.h"
#include "engine/widgets/TextInput.h"
#include "engine/widgets/TextureImage.h"
#include "features/appearance/AppearanceNotes.h"
#include "features/appearance/photo/EffectformOperator.h"
#include "features/appearance/photo/PhotoModificationStep.h"
#include "features/appearance/photo/RectransformOperator.h"
#include "features/appearance/photo/TakePhotoCameraFilterCtrl.h"
#include "features/quests/NewTaskProxy.h"
#include "ui/UIManager.h"
#include "ui/Widgets.h"
#include "ui/helpers/SavePhoto.h"
#include "ui/tabs/TabToggles.h"

namespace G {

// In the order of the tabs.
static constexpr std::array kPhotoKinds{TakePhotoType::Ticket, TakePhotoType::Mark, TakePhotoType::Frame,
                                        TakePhotoType::Effect, TakePhotoType::Filter};

static std::vector<Row<DecoratePo>> PhotoDecorations(TakePhotoType kind) {
  std::vector<Row<DecoratePo>> rows;
  // Scans the whole table on each call and keeps its order, which is the order of the list in the
  // window.
  for (const auto row : All<DecoratePo>()) {
    if (row->type == static_cast<int>(kind)) rows.push_back(row);
  }
  return rows;
}

void TakePhotoItem::Fields(Binder& b) {
  b.Part(button, "");
  b.Part(icon, "Icon");
  b.Part(name, "Name");
}

void TakePhotoItem::Show(const DecoratePo& decoration) const {
  ShowSprite(icon, "takephotoicons_ui", decoration.icon.Text());
  name->SetText(decoration.showname());
}

void TakePhotoView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(scene, "Scene");
  b.Part(effects, "Effects");
  b.Part(stickers, "Stickers");
  b.Part(frame, "Frame");
  b.Part(tools, "Tools");
  // Asks for as many tabs as there are kinds, since a tab's number is used as an index into
  // `kPhotoKinds`.
  b.EachChild(tabs, "Tools/Tabs", static_cast<int>(kPhotoKinds.size()));
  b.Part(list, "Tools/List/Content");
  b.Part(item, "Prototypes/Item");
  b.Part(btnUndo, "Tools/BtnUndo");
  b.Part(btnRedo, "Tools/BtnRedo");
  b.Part(btnClear, "Tools/BtnClear");
  b.Part(btnShoot, "Tools/BtnTake");
  b.Part(btnClose, "Tools/BtnClose");
  b.Part(words, "Tools/Words");
}

TakePhotoMediator::TakePhotoMediator() : WindowMediator("TakePhotoMediator") {
  On(NotificationConstant::OPEN_TAKE_PHOTOPANEL, &TakePhotoMediator::Show);
  On(NotificationConstant::CLOSE_TAKE_PHTOTPANEL, &TakePhotoMediator::Close);
}

void TakePhotoMediator::Show() {
  view.Open({.path = TakePhotoView::kTemplate, .history = true}, [this](TakePhotoView& v, bool fresh) {
    if (!fresh) return;  // the photo that was begun stays
    // The order matters: `Bind` finds the filter component and the effects that later choices use,
    // and `StartHistory` must come before any sticker can be made or any step taken.
    Bind();
    ShowScene();
    StartHistory();
    HideParts(v.frame, v.words);
    // A kind without rows in the table gets no tab, so the player never meets an empty list.
    ShowOpenTabs(v.tabs, [](int tab) { return !PhotoDecorations(kPhotoKinds.at(tab)).empty(); });
  });
}

void TakePhotoMediator::Bind() {
  for (const auto effect : PhotoDecorations(TakePhotoType::Effect))
    SceneNode::Make(effect->trueP.Text(), view->effects);
  effects_ = view->effects->GetOrAdd<EffectformOperator>();
  // Kept for `Closed`, which has to reset this very camera even if another, or none, is the main
  // one by then.
  if (const auto camera = Camera::Main()) filters_ = camera->Node().GetOrAdd<TakePhotoCameraFilterCtrl>();
  WhenTabChosen(view->tabs, [this](int tab) { ShowKind(kPhotoKinds.at(tab)); });
  ClickEnabled(view->btnUndo, [this] { Step(&PhotoModificationStep::Back2StepAndApply); });
  ClickEnabled(view->btnRedo, [this] { Step(&PhotoModificationStep::Forward2StepAndApply); });
  Click(view->btnClear, [this] { Clear(); });
  Click(view->btnShoot, [this] { Shoot(); });
  Click(view->btnClose, [this] { Close(); });
  view->words->endEdit.Add([this](const std::string& words) { Write(words); });
}

void TakePhotoMediator::StartHistory() {
  history_ = New<PhotoModificationStep>();
  history_->Add(StepModify::Update, [this](const Notification&) { ShowSteps(); });
  // Sent by a mark when its words are touched, with the label as the only parameter.
  history_->Add(TakePhotoNotifiyType::ActiveInput,
                [this](const Notification& note) { AskForWords(note.Params.at(0).As<Ref<Text>>()); });
  // The new history is empty, so this turns both buttons off.
  ShowSteps();
}

// As it is at this moment; the window covers the living one.
void TakePhotoMediator::ShowScene() {
  const auto camera = Camera::Main();
  if (!camera) return;
  // Taken once per opening at the size of the screen; later calls, after a change of filter, draw
  // into the same texture.
  if (!scene_) scene_ = RenderTexture::Take(Screen::Width(), Screen::Height());
  // The camera draws one picture into the texture and then gets its former target back, or its
  // normal output would go on landing in the still.
  const auto before = std::exchange(camera->target, scene_);
  camera->Render();
  camera->target = before;
  view->scene->SetTexture(scene_);
}

void TakePhotoMediator::ShowKind(TakePhotoType kind) {
  const auto rows = PhotoDecorations(kind);
  FillRows(view->list, RefTo(&view->item->Node()), static_cast<int>(rows.size()), [&](SceneNode& node, int i) {
    const auto item = node.Get<TakePhotoItem>();
    item->Show(*rows.at(i));
    // The row is captured by value, because `rows` ends with this function while the click comes
    // later.
    Click(item->button, [this, row = rows.at(i)] { Add(*row); });
  });
}

void TakePhotoMediator::Add(const DecoratePo& decoration) {
  switch (static_cast<TakePhotoType>(decoration.type)) {
    case TakePhotoType::Filter:
      // The ids of the filter rows are the values of the enum: id 31002 is Cartoon. An id outside
      // its range switches all filters off.
      TakePhotoCameraFilterCtrl::SetFilterType(static_cast<TakePhotoFilterType>(decoration.id));
      // The back is a still, so a new filter shows only once the scene is drawn again.
      return ShowScene();
    case TakePhotoType::Effect:  // the one that is shown goes again
      return effects_->Shows(decoration.id) ? EffectformOperator::ClearAll()
                                            : EffectformOperator::CreateNew(decoration.id, effects_);
    case TakePhotoType::Frame:
      return RectransformOperator::CreateNew(decoration.id, view->frame);
    // Tickets and marks. Each choice makes new stickers, where a frame replaces the one before.
    default:
      RectransformOperator::CreateNew(decoration.id, view->stickers);
  }
}

void TakePhotoMediator::Step(void (PhotoModificationStep::*step)()) {
  ((*history_).*step)();
  ShowSteps();
}

void TakePhotoMediator::ShowSteps() {
  view->btnUndo->interactable = history_->HasPrevModify();
  view->btnRedo->interactable = history_->HasNextModify();
}

void TakePhotoMediator::AskForWords(const Ref<Text>& label) {
  // Remembered until the typing ends, as the input field itself does not know whose words it
  // holds.
  label_ = label;
  ShowPart(view->words, true);
  view->words->SetQuietly(label->GetText());
  view->words->Focus();
}

void TakePhotoMediator::Write(const std::string& words) {
  // Taken out before the field is hidden: should hiding it end the edit a second time, that call
  // finds no label and stops, and the change is reported once.
  const auto label = std::exchange(label_, {});
  if (!label) return;
  ShowPart(view->words, false);
  // The label sits below its sticker's node, so the operator is found by going up; its `Write`
  // also tells the history.
  label->Node().Above<RectransformOperator>()->Write(words);
}

void TakePhotoMediator::Clear() {
  RectransformOperator::ClearAll();
  EffectformOperator::ClearAll();
  // Hidden and not destroyed, since the frame belongs to the window and is used for the next
  // choice.
  ShowPart(view->frame, false);
  // Without a filter the still is already right, and the extra drawing is spared.
  if (TakePhotoCameraFilterCtrl::s_FilterType != TakePhotoFilterType::None) {
    TakePhotoCameraFilterCtrl::SetFilterType(TakePhotoFilterType::None);
    ShowScene();
  }
  // The stickers are destroyed by now, so the steps would speak of nodes that no longer exist.
  history_->ClearModifyStep();
  ShowSteps();
}

void TakePhotoMediator::Shoot() {
  for (const auto& sticker : view->stickers->AllBelow<RectransformOperator>()) {
    // The handles must not be in the picture. They are not shown again afterwards, so taking a
    // photo also ends the selection.
    sticker->m_OperateContainer->SetActive(false);
  }
  // The tip of the last photo may still be there, and a mark under the finger.
  const auto tips = RefTo(&UIManager::GetCanvasLayer(CanvasLayerOption::System)->Node());
  const auto marks = World::Find("Touches");
  for (const auto& part : {view->tools, tips, marks}) ShowPart(part, false);
  // The capture takes what is on the screen, so it has to stand between hiding and showing the
  // parts.
  const auto picture = engine::Device::Capture();
  for (const auto& part : {view->tools, tips, marks}) ShowPart(part, true);
  SavePhoto(picture->Png());
  // A quest may have asked for it.
  const auto quests = NewTaskProxy::Instance();
  for (const auto& quest : quests->GetITriggerTasksByTaskFinishCondi(TaskFinishCondi::MarryTakePhotoShare)) {
    NewTaskProxy::Move2NextTriggerAndExecute(quest->GetID());
  }
}

void TakePhotoMediator::Closed() {
  // Not the main camera's: on the way to the login it is off before the window has gone.
  if (filters_) filters_->_SetFilterType(TakePhotoFilterType::None);
  // The member is emptied as the texture goes back, so the next opening takes a new one and
  // nothing draws into a texture that was returned.
  if (scene_) RenderTexture::GiveBack(std::exchange(scene_, {}));
  history_ = nullptr;
  // An edit that ends after the window has closed then finds no label, and `Write` does nothing.
  label_ = nullptr;
}

}  // namespace G
