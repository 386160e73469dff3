/*
 * Shows one guide step at a time and reports its end. StartDoNovice waits for the end of the
 * frame, then ShowStep looks up the target, places the message, plays the effects and subscribes
 * to whatever event the target offers. The target's use, taps on a mask, a timer or the loss of
 * the target all lead to ResetLayer, which undoes everything and calls m_actClicked. m_isDoing
 * guards both ends: no second step starts while it is set, and a step ends only once.
 */
#include "features/quests/guide/NoviceView.h"

#include "config/define/NoviceTrigger.h"
#include "config/records/NewbiePo.h"
#include "engine/canvas/Canvas.h"
#include "engine/device/Device.h"
#include "engine/motion/Particles.h"
#include "engine/scene/Scene.h"
#include "engine/widgets/TextInput.h"
#include "features/quests/guide/GuideHighlightMask.h"
#include "features/quests/guide/NoviceFocusEffect.h"
#include "features/quests/guide/WorldRect.h"
#include "hud/main/TouchAreaController.h"
#include "hud/skillbar/SkillTouchController.h"
#include "resource/bundles/AssetProxy.h"
#include "ui/UIManager.h"
#include "ui/Widgets.h"
#include "ui/helpers/AtWindow.h"
#include "ui/helpers/SoundUtil.h"
#include "ui/images/RenderTextureKit.h"
#include "ui/input/UIEventListeners.h"
#include "util/DebugUtil.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneItemRootController.h"

namespace G {

void NoviceMessageBox::Fields(Binder& b) {
  b.Part(m_jiantou, "Direction");
  b.Part(m_messageBg, "Bg");
  b.Part(m_msgText, "Bg/Text");
  b.Part(m_girl, "Bg/Girl");
}

// The box goes where there is room. On a screen from 0 to 800 in height, a target at 200 or lower
// gets it above and one at 600 or higher below; in between it goes to the half the target isn't
// in. A target off the screen gets no direction.
NoviceMessageBox::Side NoviceMessageBox::SideFor(Vector2 target, const Rect& screen, bool alwaysAbove) {
  constexpr Side kAbove{{0, 1}, {}}, kBelow{{0, -1}, {180, 0, 0}}, kLeft{{-1, 0}, {0, 0, 90}},
      kRight{{1, 0}, {0, 0, -90}};
  if (alwaysAbove) return kAbove;
  if (!screen.Contains(target)) return {};
  if (target.y <= screen.y + screen.height / 4) return kAbove;
  if (target.y >= screen.y + screen.height * 3 / 4) return kBelow;
  return target.x <= screen.Center().x ? kRight : kLeft;
}

void NoviceMessageBox::SetMessagePos(const SceneNode& target, int triggering) const {
  const Rect screen = WorldRectOf(UIManager::rootCanvas()->Node()), aim = WorldRectOf(target);
  const Vector2 box = WorldRectOf(*m_messageBg).Size(), arrow = WorldRectOf(*m_jiantou).Size();
  const Vector2 gap = Vector2{1, 1} * std::min(arrow.x, arrow.y);
  const Side side = SideFor(aim.Center(), screen, triggering == NoviceTrigger::OPEN_USE_MEDICINE);
  // Distances run between centres, hence the halves. With a target 100 high, an arrow of 40 by 60
  // and a box 200 high, the arrow sits (40 + 100) / 2 = 70 above the target's centre and the box
  // (40 + 200) / 2 = 120 above the arrow.
  const Vector2 arrowAt = aim.Center() + Scale(side.way, gap + aim.Size()) / 2;
  const Vector2 boxAt = arrowAt + Scale(side.way, gap + box) / 2;
  // Pushes the box back by as much as it sticks out: a lower edge at -30 on a screen that begins
  // at 0 gives +30. A box that fits gets zero from both terms. The arrow isn't moved along, as it
  // must keep pointing at the target.
  const Vector2 inward = Most(screen.Min() - (boxAt - box / 2), {}) + Least(screen.Max() - (boxAt + box / 2), {});
  m_messageBg->Transform().SetPosition(boxAt + inward);
  m_jiantou->Transform().SetPosition(arrowAt);
  m_jiantou->Transform().SetEuler(side.turn);

  const bool right = aim.Center().x >= screen.Center().x;
  const bool textLeft =
      right || triggering == NoviceTrigger::OnFirstDoFuben || triggering == NoviceTrigger::OnNewPeopleTask1;
  m_msgText->Node().Transform().SetLocalPosition(textLeft ? m_textLeftPos : m_textRightPos);
  m_girl->Transform().SetLocalPosition(right ? m_girlRightPos : m_girlLeftPos);
  m_girl->Transform().SetLocalEuler(right ? m_girlRightEula : m_girlLeftEula);
}

void NoviceMessageBox::DoBgTweener(bool open, const std::string& message) {
  constexpr Vector3 kFolded{0.3f, 1, 1};
  // Tweens of an earlier call must not go on working on the same box, as when a step opens while
  // the last one is still folding up.
  m_bgT.Kill();
  m_girlT.Kill();
  m_messageBg->Transform().SetLocalScale(open ? kFolded : Vector3::One);
  // The text stays blank while the box changes its width and is set on arrival. When closing, that
  // is the empty default message, and the node is switched off only then.
  m_msgText->SetText("");
  m_girl->SetActive(false);
  const auto arrived = [this, open, message] {
    m_msgText->SetText(message);
    m_girl->SetActive(open);
    if (!open) Node().SetActive(false);
  };
  m_bgT = Tween::Scale(m_messageBg, open ? Vector3::One : kFolded, open ? 0.3f : 0.15f, {.onComplete = arrived});
  if (!open) m_girlT = Tween::MoveLocal(m_girl, m_girlRightPos, 0.25f);
}

bool NoviceClickCatcher::PointerEvent(PointerKind kind, PointerData&) {
  if (kind == PointerKind::Click) clicked.Raise();
  return kind == PointerKind::Click;
}

void NoviceView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(m_mask, "Mask");
  // The same node as m_mask: the effect is a component on the mask itself.
  b.Part(m_focus, "Mask");
  b.Part(m_bigMask, "BigMask");
}

void NoviceView::Created() {
  BaseUIView::Created();
  Click(m_mask, [this] { CountTap(); });
  Click(m_bigMask, [this] { ResetLayer(); });
}

void NoviceView::StartDoNovice(Row<NewbiePo> np) {
  if (m_isDoing) return;
  HideParts(m_messageBox, m_bigMask);
  // m_isDoing isn't set before the frame ends, so two calls in one frame both get this far. The
  // check after the wait drops the later one if the first has found its target.
  RenderTextureKit::GetInstance()->StartRoutine(ShowAtFrameEnd(RefTo(this), np));
}

// The target may belong to a window that opens in this very frame.
Routine NoviceView::ShowAtFrameEnd(Ref<NoviceView> view, Row<NewbiePo> np) {
  co_await EndOfFrame();
  if (view && !view->m_isDoing) view->ShowStep(np);
}

// To whoever has a keyboard the first step tells more.
static bool NamesKeys(const NewbiePo& step) {
  return step.triggering == NoviceTrigger::OnEnterFirstScene && engine::Device::Current().isDesktop;
}

// Nobody reads the keys before he has answered whatever asks for the first press. Over a window they don't stay.
static Routine EndOnceSetOut(Ref<NoviceView> view) {
  // Looks every half second whether the hero has left IDLE or a window is up. The keys then stay
  // for another 3 * 3 = 9 seconds.
  const auto stands = [] {
    const auto hero = SceneController::CurrentHero();
    return !hero || hero->currentStatus() == CharacterStatusType::IDLE;
  };
  while (stands() && !IsAtWindow()) co_await Seconds(0.5f);
  co_await Seconds(3 * NoviceView::NoviceTime);
  if (view) view->ResetLayer();
}

void NoviceView::ShowStep(Row<NewbiePo> np) {
  constexpr int kNeverSkipped = -99999;
  m_np = np;
  if (!np->dubbing.Empty() && SceneItemRootController::getRootByType(SceneItemRootType::NpcSpeeker)) {
    SoundUtil::stopAllNpcSpeek();
    SoundUtil::playNpcSpeak(Format("Voice/{0}", np->dubbing));
  }
  // Without a target the step ends here unreported, since ResetLayer does nothing while m_isDoing
  // is false.
  m_isDoing = FindTarget();
  m_mask->SetActive(m_isDoing && UsesMask());
  if (!m_isDoing) return;
  m_focus->m_Mask->arrow = m_selectedObj;
  ShowMessage();
  PlayEffects();
  Listen();
  if (!UsesMask()) {
    const auto host = RenderTextureKit::GetInstance();
    m_timerCounter = NamesKeys(*np) ? host->StartRoutine(EndOnceSetOut(RefTo(this)))
                                    : host->DoDelayAction(WhenAlive(RefTo(this), [this] { ResetLayer(); }), NoviceTime);
    return;
  }
  // A target without a known event could never end the step, so the big mask takes a click for it.
  m_bigMask->SetActive(!stopListening_);
  // The CountTap below counts as one already. HalfForce goes from 0 to 1, so the second real tap
  // reaches 3 and brings the tip, and the third ends the step. NoForce goes from 2 to 3, so the
  // tip comes at once and the first tap ends it. Force starts too low to get there by tapping.
  ClickCount = np->type == NoviceType::Force ? kNeverSkipped : np->type == NoviceType::HalfForce ? 0 : ClickMax - 1;
  CountTap();
}

bool NoviceView::FindTarget() {
  const Cell path = m_np->click_coordinate;
  m_selectedObj = World::Find(path.Text());
  // A node without a rect counts as not found, because placing the message and the effects needs
  // its corners.
  if (m_selectedObj && m_selectedObj->Rect()) return true;
  DebugUtil::log(m_selectedObj ? Format("无法得到当前引导目标上的“RectTransform”组件:{0}", path)
                               : Format("{0} 无法得到当前引导目标:{1}", m_np->triggering, path),
                 DebugUtil::INFO);
  return false;
}

bool NoviceView::UsesMask() const {
  return m_np->type != NoviceType::NoneForce && m_np->type != NoviceType::NoneForce1;
}

void NoviceView::ShowMessage() {
  if (m_np->desc_txt().Empty()) return;
  if (!m_messageBox) {
    m_messageBox = SceneNode::Copy(ResourcesMgr::Load<SceneNode>(NoviceMessageBox::kTemplate), RefTo(&Node()))
                       ->Get<NoviceMessageBox>();
  }
  ShowPart(m_messageBox, m_np->isshow_effect == 1);
  PlaceMessage();
  constexpr int kKeys = 12591103;
  std::string message = m_np->desc_txt().Text();
  if (NamesKeys(*m_np)) message += "\n" + KLocalization::GetLocalString(kKeys).Text();
  m_messageBox->DoBgTweener(true, message);
}

void NoviceView::PlaceMessage() const {
  if (!m_messageBox || !m_messageBox->Node().ActiveInScene() || IsTargetLost()) return;
  m_messageBox->SetMessagePos(*m_selectedObj, m_np->triggering);
}

// A target whose own click has closed it can't tell that it was used, and the player could never get past the mask.
void NoviceView::FixedFrame() {
  if (!m_isDoing) return;
  // Placing it again each time lets the message follow a target that moves.
  if (!IsTargetLost()) return PlaceMessage();
  DebugUtil::log(Format("引导目标神奇丢失{0}", m_np->click_coordinate), DebugUtil::INFO);
  ResetLayer();
}

bool NoviceView::IsTargetLost() const { return !m_selectedObj || !m_selectedObj->ActiveInScene(); }

void NoviceView::PlayEffects() {
  // A text of one character counts as no effect; "12|15" would show two.
  if (m_np->effResId.Text().size() <= 1) return;
  const Vector3 middle = WorldRectOf(*m_selectedObj).Center();
  for (const int id : text::Ints(m_np->effResId, '|', text::Bad::Skip)) {
    m_effctsDic.emplace_back().Show(id, RefTo(&Node()), {}, [middle](SceneNode& effect) {
      effect.Transform().SetPosition(middle);
      for (const auto& particles : effect.AllBelow<Particles>(true)) particles->Play();
    });
  }
}

void NoviceView::Listen() {
  constexpr auto kEnd = &NoviceView::ResetLayer;
  // Subscribes to the event if the widget exists and leaves the way to unsubscribe in
  // stopListening_. The false for a missing widget lets the callers below try the next kind.
  // WhenAlive is there because the target may be gone before the step ends.
  const auto hear = [this](const auto& widget, auto event, auto end) {
    if (!widget) return false;
    ((*widget).*event).Add(this, end);
    stopListening_ = WhenAlive(widget, [=, this] { ((*widget).*event).Remove(this, end); });
    return true;
  };
  const SceneNode& target = *m_selectedObj;
  if (hear(target.Get<TouchAreaController>(), &TouchAreaController::onMoveStart, kEnd)) return;
  // With a PointerClickListener the target's clicks are heard by the catcher, even if it has a
  // Button too. Text inputs and UIEventListenerUtil also end up there. Anything else leaves
  // stopListening_ empty.
  if (!target.Get<PointerClickListener>()) {
    if (hear(target.Get<Button>(), &Button::clicked, kEnd) ||
        hear(target.Get<Toggle>(), &Toggle::changed, &NoviceView::ResetToggleLayer) ||
        hear(target.Get<SkillTouchController>(), &SkillTouchController::onMoveStart, kEnd)) {
      return;
    }
    if (!target.Get<TextInput>() && !target.Get<UIEventListenerUtil>()) return;
  }
  const auto catcher = m_selectedObj->Add<NoviceClickCatcher>();
  catcher->clicked.Add(this, kEnd);
  stopListening_ = [catcher] { Destroy(Ref<Component>(catcher)); };
}

void NoviceView::ResetToggleLayer(bool isOn) {
  // The event also comes when the toggle goes off, which isn't the use the step waits for.
  if (isOn) ResetLayer();
}

void NoviceView::CountTap() {
  if (IsTargetLost()) return;
  if (++ClickCount > ClickMax) {
    m_jumpOver = 1;
    return ResetLayer();
  }
  if (ClickCount == ClickMax) Tip(21801514);
  // Each tap that doesn't end the step runs the closing ring again, to show where to press.
  m_focus->ResetValue(*m_selectedObj);
  PlaceMessage();
}

void NoviceView::ResetLayer() {
  if (!m_isDoing) return;
  // A timer left running would end a later step too early.
  RenderTextureKit::GetInstance()->StopRoutine(m_timerCounter);
  if (m_messageBox) m_messageBox->DoBgTweener(false);
  // Emptied before the call, so that the next step starts without a listener and ShowStep can tell
  // from it whether the big mask is needed.
  if (const auto stop = std::exchange(stopListening_, {})) {
    stop();
  } else {
    DebugUtil::log(Format("目标{0}身上没有已知事件！", m_np->click_coordinate), DebugUtil::INFO);
  }
  for (EffectSlot& effect : m_effctsDic) effect.Clear();
  m_effctsDic.clear();
  HideParts(m_mask, m_bigMask);
  const int jumpOver = std::exchange(m_jumpOver, 0);
  // m_isDoing still holds during this call, so a StartDoNovice from inside the handler is ignored.
  if (m_actClicked) m_actClicked(m_np->newbie_group, m_np->newbie_step, m_np->buriedPointId, jumpOver);
  m_isDoing = false;
}

}  // namespace G
