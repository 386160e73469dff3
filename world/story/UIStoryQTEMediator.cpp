/*
 * Runs a quick-time event from its table row to the message that lets the story go on. The start
 * note looks up the row, opens the view and builds a hint and the buttons; then a check in each
 * frame moves the effects and the time limit by real time. A tap and a timeout both lead to
 * Resolve, which plays the click effect and removes the button. The list of buttons in the view is
 * the shared state: whoever removes the last one sends the end note, which resumes the story and
 * closes the view.
 */
#include "world/story/UIStoryQTEMediator.h"

#include "config/StaticGroup.h"
#include "config/define/MsgType.h"
#include "config/helpers/StringUtil.h"
#include "config/records/QtePo.h"
#include "engine/canvas/PointerEvent.h"
#include "engine/core/Output.h"
#include "engine/motion/Particles.h"
#include "engine/scene/Clock.h"
#include "framework/MessagerMgr.h"
#include "resource/bundles/AssetProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/SceneNodeUtility.h"
#include "util/Text.h"
#include "world/OwnNotes.h"

namespace G {

static constexpr char kQteAtlas[] = "QTE";

static float QteSeconds(const QtePo& event) { return static_cast<float>(event.time) / 1000; }

// Game time doesn't move the effect. Calls back with none when it is missing, or its parent has gone.
static void LoadQteEffect(Cell name, const Ref<SceneNode>& parent, std::function<void(Ref<SceneNode>)> done) {
  AssetProxy::LoadEffectAsync("ui", name.Text(), [parent, done = std::move(done)](const Ref<Object>& asset) {
    const Ref<SceneNode> source = dynamic_cast<SceneNode*>(asset.Get());
    // The parent can be destroyed while the asset loads. The callback still has to come, because
    // PlayClickEffect waits for it.
    if (!source || !parent) return done({});
    const auto effect = SceneNode::Copy(source, parent);
    effect->Transform().SetLocalPosition(Vector3::Zero);
    SceneNodeExtension::SetLayerIncludeChildren(effect, "UI_Effect");
    effect->SetActive(true);
    // With a speed of 0 the particles stand still until someone advances them by hand with real
    // seconds.
    for (const auto& particles : effect->AllBelow<Particles>()) particles->speed = 0;
    done(effect);
  });
}

void StoryQteButton::Fields(Binder& b) {
  b.Part(image, "");
  b.Part(button, "");
  b.Part(ring, "CD");
}

void StoryQteButton::Show(const QtePo& event, const std::string& normalPic, const std::string& pressedPic) {
  // The loads below may finish after the button is destroyed, so their callbacks hold this
  // reference and test it first.
  const auto self = RefTo(this);
  if (!event.buttonEffects.Empty()) {
    LoadQteEffect(event.buttonEffects, &Node(), [self](const Ref<SceneNode>& effect) {
      if (self) self->idleEffect_ = effect;
    });
  }
  ShowPart(ring, !event.cdPic.Empty());
  if (!event.cdPic.Empty()) ShowSprite(ring, kQteAtlas, event.cdPic.Text(), true);
  // The picture may arrive after the button was spent; it must not show again then.
  ShowSprite(image, kQteAtlas, normalPic, true, [this] { image->SetEnabled(!IsSpent()); });
  // No tap is taken until the pressed picture is there. The time limit doesn't wait for it.
  button->SetEnabled(false);
  SpriteManager::LoadSpriteAsync(kQteAtlas, pressedPic, [self](const Ref<Sprite>& sprite) {
    if (!self) return;
    self->pressed_ = sprite;
    self->button->SetEnabled(true);
  });
  Node().SetActive(true);
}

bool StoryQteButton::PointerEvent(PointerKind kind, PointerData&) {
  if (kind == PointerKind::Down) image->SetOverrideSprite(pressed_);
  if (kind == PointerKind::Up) image->SetOverrideSprite({});
  return false;
}

void StoryQteButton::AdvanceEffect(float seconds) {
  // The idle effect loads on its own and may not be there yet, or at all.
  if (const auto particles = idleEffect_ ? idleEffect_->Below<Particles>() : nullptr) particles->Advance(seconds);
  if (IsSpent()) HideParts(idleEffect_);
}

void StoryQteButton::Spend() {
  // This flag is also the mark that IsSpent reads. The node itself stays, since the click effect
  // plays below it.
  button->interactable = false;
  image->SetEnabled(false);
}

bool StoryQteButton::IsSpent() const { return !button->interactable; }

void UIStoryQTEView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(m_BtnObj, "Button");
  b.Part(m_Tip, "tip");
}

void UIStoryQTEView::Frame() {
  if (m_Update) m_Update();
}

void UIStoryQTEView::Clear() {
  // Routines go first: one that is waiting in Resolve would otherwise carry on with a button
  // destroyed here.
  StopRoutines();
  for (const auto& button : std::exchange(m_Btns, {})) Destroy(RefTo(&button->Node()));
}

Ref<StoryQteButton> UIStoryQTEView::AddButton(Vector3 place) {
  const auto copy = SceneNode::Copy(&m_BtnObj->Node(), &Node());
  // Named by its place in the list, so the first button is "0".
  copy->SetName(std::to_string(m_Btns.size()));
  copy->Transform().SetLocalPosition(place);
  return m_Btns.emplace_back(copy->Get<StoryQteButton>());
}

UIStoryQTEMediator::UIStoryQTEMediator() : WindowMediator("UIStoryQTEMediator") {
  On(NotificationConstant::STORY_QTE_START, &UIStoryQTEMediator::showView);
  On(NotificationConstant::STORY_QTE_END, &UIStoryQTEMediator::End);
}

Vector3 UIStoryQTEMediator::getPosByStr(Cell text) {
  if (text.Empty()) return Vector3::Zero;
  // "100|-50|0" becomes (100, -50, 0). All three numbers are needed.
  const auto parts = text::Ints(text, '|');
  return {static_cast<float>(parts.at(0)), static_cast<float>(parts.at(1)), static_cast<float>(parts.at(2))};
}

void UIStoryQTEMediator::showView(int qteId) {
  const auto event = Find<QtePo>(qteId);
  if (!event) {
    DebugUtil::log(Format("QtePo is Null  id is ={0}", qteId), DebugUtil::ERROR);
    // The story is waiting for this event, so it is resumed even though nothing was shown.
    return Resume();
  }
  // Set before the view is opened, because Build reads it as soon as the view is ready.
  event_ = event;
  view.Open({.path = UIStoryQTEView::kPath, .layer = CanvasLayerOption::Overlay},
            [this](UIStoryQTEView&, bool) { Build(); });
}

void UIStoryQTEMediator::Build() {
  // Removes buttons and routines left from an earlier event if the view is used again.
  view->Clear();
  view->m_Update = [this] { Update(); };
  m_waitTime.reset();
  // A time of 0 or less means no limit: `m_waitTime` stays empty, the ring isn't drained and only
  // taps end the event.
  if (event_->time > 0) m_waitTime = QteSeconds(*event_);
  // A bad entry in the row ends the building, but the buttons finished before it stay and can be
  // played.
  Guard("quick-time event", [this] {
    ShowHint();
    AddButtons();
  });
  if (view->m_Btns.empty()) SendNotification(NotificationConstant::STORY_QTE_END);  // nobody else could end it
}

void UIStoryQTEMediator::ShowHint() {
  ShowPart(view->m_Tip, !event_->noticePic.Empty());
  if (event_->noticePic.Empty()) return;
  ShowSprite(view->m_Tip, kQteAtlas, event_->noticePic.Text(), true);
  view->m_Tip->Node().Transform().SetLocalPosition(getPosByStr(event_->picturePos));
}

void UIStoryQTEMediator::AddButtons() {
  const auto normalPics = StringUtil::Split(event_->buttonClickUpPic, '|');
  const auto pressedPics = StringUtil::Split(event_->buttonClickDownPic, '|');
  const auto places = StringUtil::Split(event_->buttonPos, ',');
  // The normal pictures set the number of buttons, and the other two lists need an entry for each.
  // Places are parted by commas and their numbers by bars, as in "10|20|0,30|40|0" for two
  // buttons.
  for (std::size_t i = 0; i < normalPics.size(); ++i) {
    // Both lookups happen before AddButton adds to the list. If one raises, no half-made button
    // remains that can't be tapped but would keep the event from ending.
    const std::string& pressedPic = pressedPics.at(i);
    const auto button = view->AddButton(getPosByStr(places.at(i)));
    button->Show(*event_, normalPics.at(i), pressedPic);
    ClickEnabled(button->button, [this, button] { view->StartRoutine(Resolve(button)); });
  }
}

void UIStoryQTEMediator::Update() {
  const float passed = Clock::RealDelta();
  for (const auto& button : view->m_Btns) {
    button->AdvanceEffect(passed);
    // With a limit of 3000 ms and 1.5 seconds left, the ring is half full.
    if (m_waitTime) button->ring->SetFillAmount(*m_waitTime / QteSeconds(*event_));
  }
  if (!m_waitTime) return;
  if (*m_waitTime >= 0) {
    *m_waitTime -= passed;
    return;
  }
  DebugUtil::log("QTE failed", DebugUtil::INFO);
  // Emptied before the routine starts, so the timeout fires once and not in each following frame.
  m_waitTime.reset();
  view->StartRoutine(QTEFailed());
}

Routine UIStoryQTEMediator::QTEFailed() {
  // Works on a copy, because Resolve erases from the view's list while this loop runs. The buttons
  // are resolved one after another, so their click effects play in turn. One that was tapped in
  // the meantime is spent or gone, and is skipped.
  const auto buttons = view->m_Btns;
  for (const auto& button : buttons) {
    if (button && !button->IsSpent()) co_await Resolve(button);
  }
}

Routine UIStoryQTEMediator::Resolve(Ref<StoryQteButton> button) {
  // Comes before the first wait, so that neither a second tap nor the timeout can resolve the same
  // button again.
  button->Spend();
  HideParts(view->m_Tip);
  if (!event_->clickEffects.Empty()) co_await PlayClickEffect(button);
  std::erase(view->m_Btns, button);
  Destroy(RefTo(&button->Node()));
  // With several buttons, only the one that empties the list ends the event.
  if (view->m_Btns.empty()) SendNotification(NotificationConstant::STORY_QTE_END);
}

// It is over when it has run its time, when the next takes its place, or when it can't be loaded.
Routine UIStoryQTEMediator::PlayClickEffect(Ref<StoryQteButton> button) {
  // The outer optional tells whether the load has answered, the inner reference whether it brought
  // an effect; a failed load thus ends the wait too. It is shared because the callback may come
  // after this routine has been stopped.
  const auto arrived = std::make_shared<std::optional<Ref<SceneNode>>>();
  LoadQteEffect(event_->clickEffects, &button->Node(), [this, arrived](const Ref<SceneNode>& effect) {
    if (effect) Destroy(std::exchange(m_clickEffect, effect));
    *arrived = effect;
  });
  while (!*arrived) co_await NextFrame();
  const Ref<SceneNode> effect = **arrived;
  const auto particles = effect ? effect->Below<Particles>() : nullptr;
  // The reference is tested in each round, since a newer click effect destroys this one. With a
  // duration of 1 and frames of 0.25 seconds the loop advances four times.
  for (float age = 0; particles && age < particles->duration; age += Clock::RealDelta()) {
    particles->Advance(Clock::RealDelta());
    co_await NextFrame();
  }
}

void UIStoryQTEMediator::End() {
  Resume();
  view.Close();
}

void UIStoryQTEMediator::Resume() { MessagerMgr::getInstance().sendMessage(RefTo(this), MsgType::STORY_RESUME); }

}  // namespace G
