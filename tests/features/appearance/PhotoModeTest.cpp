/*
 * Tests the photo mode from the bytes of a saved picture up to the whole window. Stickers, frames
 * and effects are made by static calls that take an id and a parent or holder, and their edits
 * reach a PhotoModificationStep that nobody hands to them. Undo and redo then walk through its
 * steps and apply them to the nodes. The list of stickers and the chosen filter are static too, so
 * tests also check that they are cleared.
 */
#include "engine/assets/Sprite.h"
#include "engine/assets/Texture.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasScale.h"
#include "engine/canvas/EventSystem.h"
#include "engine/canvas/Ui.h"
#include "engine/core/Base64.h"
#include "engine/device/Screen.h"
#include "engine/space/Camera.h"
#include "engine/widgets/TextInput.h"
#include "engine/widgets/TextureImage.h"
#include "features/appearance/AppearanceNotes.h"
#include "features/appearance/photo/Bfs.h"
#include "features/appearance/photo/EffectformOperator.h"
#include "features/appearance/photo/PhotoModificationStep.h"
#include "features/appearance/photo/PicturesProcess.h"
#include "features/appearance/photo/RectransformOperator.h"
#include "features/appearance/photo/TakePhotoCameraFilterCtrl.h"
#include "features/appearance/photo/TakePhotoMediator.h"
#include "tests/EnterScene.h"
#include "tests/GameTest.h"
#include "ui/UIManager.h"
#include "ui/UIViewLoader.h"
#include "ui/Widgets.h"
#include "world/camera/CameraController.h"

namespace G {
namespace photo_mode_test {

using namespace std::string_literals;
using Saved = Data::PtPhotoDecorateTemplate;
using SavedList = Data::PtPhotoDecorateTemplateList;
using Sticker = Ref<RectransformOperator>;

constexpr int kSnow = 32001, kPetals = 32002, kNoFrame = 33000, kFrame = 33001;
constexpr int kLantern = 34001, kPineAndBamboo = 34002, kScroll = 35001;

TEST(PhotoTemplates, HaveTheirBytesBothWays) {
  // Each of the 14 fields starts with a flag byte: 0 for a default value, with nothing after it,
  // or 1 followed by the value, the low byte first. An empty sticker is thus 14 zeros, and ID 7
  // takes 5 + 13 = 18 bytes. A string has its length in bytes before it, 3 for this one character.
  // The s suffix is needed, as a plain literal would end at its first zero.
  const std::pair<Saved, std::string> stickers[] = {
      {{}, std::string(14, 0)},
      {{.ID = 7}, "\1\7\0\0\0"s + std::string(13, 0)},
      {{.PicName = "好", .MirrorX = -1, .TxtScale = 2},
       "\0\1\3\0\0\0好\0\0\0\1\0\0\x80\xbf\0\0\0\0\0\0\0\1\0\0\0\x40"s},
  };
  for (const auto& [sticker, bytes] : stickers) {
    EXPECT_EQ(Saved::Write(sticker), bytes);
    EXPECT_EQ(Saved::Read(bytes), sticker);
  }
  // A flag other than 0 or 1 still means that a value follows.
  EXPECT_EQ(Saved::Read("\2\7\0\0\0"s + std::string(13, 0)).ID, 7);

  // The fields in order: "ab" with its flag and length, 0 for the empty string, flag and value of
  // true, 31005 as 0x791d, then the flag and count of the stickers. Each sticker has its own
  // length in front, 0x12 = 18 and 0x0e = 14.
  const SavedList whole{"ab", {}, true, 31005, std::vector{stickers[1].first, stickers[0].first}};
  const std::string bytes =
      "\1\2\0\0\0ab\0\1\1\1\x1d\x79\0\0\1\2\0\0\0\x12\0\0\0"s + stickers[1].second + "\x0e\0\0\0"s + stickers[0].second;
  EXPECT_EQ(SavedList::Write(whole), bytes);
  EXPECT_EQ(SavedList::Read(bytes), whole);
  // No field may be left out at the end: every shorter piece of the bytes has to fail, not to give
  // half a list.
  for (std::size_t cut = 0; cut < bytes.size(); ++cut)
    EXPECT_THROW(SavedList::Read(bytes.substr(0, cut)), Fault) << cut;
  // As signed numbers these counts are -1 and the largest there is. Both must be refused where
  // they count stickers, after four absent fields, and where they give the length of the first
  // string.
  for (const auto& count : {"\xff\xff\xff\xff"s, "\xff\xff\xff\x7f"s}) {
    EXPECT_THROW(SavedList::Read("\0\0\0\0\1"s + count), Fault);
    EXPECT_THROW(SavedList::Read("\1" + count + "\0\0\0\0"s), Fault);
  }

  Data::Bfs buffer;
  buffer.WriteShort(-2);
  buffer.WriteLong(1LL << 40);
  // Reading goes on from the position where writing ended, so it has to go back to the start
  // first.
  buffer.ResetPosition();
  EXPECT_EQ(buffer.ReadShort(), -2);
  EXPECT_EQ(buffer.ReadLong(), 1LL << 40);
}

class PhotoMode : public GameTest {
 protected:
  std::vector<Sticker> Stickers() const { return photo->AllBelow<RectransformOperator>(true); }
  // Gives back the last sticker alone, though one id may create several, as kPineAndBamboo does.
  // Settle lets the sprite load first.
  Sticker Add(int id) {
    RectransformOperator::CreateNew(id, photo);
    Settle();
    return Stickers().back();
  }
  static Ptr<ModificationData> State(const Sticker& sticker) { return sticker->GetCurrentModiData({}); }
  // Along points that are counted in pixels from the sticker's centre.
  static void DragHandle(const Sticker& sticker, const std::vector<Vector2>& way) {
    // The handle works with positions on the screen, so the points are moved to the sticker's
    // centre as the UI camera sees it.
    const Vector2 centre = UIManager::uiCamera()->WorldToScreen(sticker->Node().Transform().Position());
    const auto raise = [&](PointerKind kind, Vector2 at) {
      PointerData pointer{.position = centre + at};
      EventSystem::Raise(RefTo(&sticker->m_BtnRROper->Node()), kind, pointer);
    };
    raise(PointerKind::BeginDrag, way.front());
    for (const Vector2& point : way) raise(PointerKind::Drag, point);
    raise(PointerKind::EndDrag, way.back());
  }

  const Ref<SceneNode> photo =
      SceneNode::Make("Photo", RefTo(&UIManager::GetCanvasLayer(CanvasLayerOption::System)->Node()));
  // Edits are recorded here as long as it lives. Being a member, it starts empty for each test,
  // before the first sticker is made.
  PhotoModificationStep history;
};

TEST_F(PhotoMode, EditsAreUndoneAndRedone) {
  const Sticker sticker = Add(kLantern);
  int updates = 0;
  Notifier listener;
  // Added after the sticker was made, so it counts the move, the mirroring and the removal: 3.
  // Undo and redo must not add to that.
  listener.Add(StepModify::Update, [&](const Notification&) { ++updates; });

  Press(sticker->m_TargetObject);
  EXPECT_TRUE(Ui::Drag(RefTo(&sticker->m_TargetObject->Node()), {180, -90}));
  const Vector3 moved = State(sticker)->Position;
  // Turns pixels into canvas units, of which the height of the screen has 640. On a screen 1280
  // pixels high, 90 pixels would be 45 units.
  EXPECT_LT(Distance(moved, Vector3{90, -45} * 640 / Screen::Size().y), 0.01f);  // the first half begins the drag
  // Whatever its name says, this button mirrors the sticker; size is changed by dragging
  // m_BtnRROper.
  Press(sticker->m_BtnScaleOper);
  Press(sticker->m_BtnRemoveOper);
  EXPECT_FALSE(sticker->Node().Active());

  // Four steps back in reverse order: the removal, the mirroring, the move and at last the
  // creation, which leaves the sticker inactive rather than destroyed, so that redo can bring it
  // back.
  history.Back2StepAndApply();
  EXPECT_TRUE(sticker->Node().Active());
  EXPECT_EQ(State(sticker)->MirrorX, -1);
  history.Back2StepAndApply();
  EXPECT_EQ(State(sticker)->MirrorX, 1);
  history.Back2StepAndApply();
  EXPECT_EQ(State(sticker)->Position, Vector3());
  history.Back2StepAndApply();
  EXPECT_FALSE(history.HasPrevModify() || sticker->Node().Active());

  for (int i = 0; i < 2; ++i) history.Forward2StepAndApply();
  EXPECT_TRUE(sticker->Node().Active() && history.HasNextModify());
  EXPECT_EQ(State(sticker)->Position, moved);
  EXPECT_EQ(updates, 3);
  // A new edit after an undo drops the steps that could still be redone.
  Press(sticker->m_BtnScaleOper);
  EXPECT_FALSE(history.HasNextModify());
  history.ClearModifyStep();
  EXPECT_FALSE(history.HasPrevModify());
}

TEST_F(PhotoMode, EachStepBackUndoesTheLatestChangeOfAnySticker) {
  const Sticker lantern = Add(kLantern), words = Add(kScroll);
  // Moved aside so that the two don't cover each other when pressed. Their buttons are switched on
  // by hand, since a touch selects just one sticker.
  lantern->Node().NeedRect().SetAnchored({-300, 0});
  for (const auto& one : {lantern, words}) one->m_OperateContainer->SetActive(true);
  const auto frame = UIViewLoader::LoadUIView<RectransformOperator>(RectransformOperator::kTemplate);
  frame->Node().SetActive(false);
  const auto shown = [&] {
    std::string parts;
    if (lantern->Node().Active()) parts += State(lantern)->MirrorX < 0 ? "mirrored " : "lantern ";
    if (words->Node().Active()) parts += words->m_TxtDesc->GetText() + " ";
    return parts + (frame->Node().Active() ? "frame" : "");
  };
  const std::function<void()> changes[] = {
      [&] { Press(lantern->m_BtnScaleOper); },
      [&] { words->Write("江湖"); },
      [&] { RectransformOperator::CreateNew(kFrame, frame); },
      [&] { RectransformOperator::CreateNew(kFrame, frame); },
      [&] { Press(lantern->m_BtnRemoveOper); },
      [&] { Press(words->m_BtnRemoveOper); },
  };
  // Only a visible change adds a state. Six changes, one of which repeats the frame, give five new
  // states and the first one.
  std::vector<std::string> states{shown()};
  for (const auto& change : changes) {
    change();
    if (shown() != states.back()) states.push_back(shown());
  }
  EXPECT_EQ(states.size(), 6) << "choosing the same frame again changes nothing";
  // Runs from 4 down to 0, as i is lowered right after the test. If the repeated frame had been
  // recorded as a step, one step back would change nothing and the comparison would fail.
  for (std::size_t i = states.size() - 1; i-- > 0;) {
    history.Back2StepAndApply();
    EXPECT_EQ(shown(), states.at(i));
  }
  for (std::size_t i = 1; i < states.size(); ++i) {
    history.Forward2StepAndApply();
    EXPECT_EQ(shown(), states.at(i));
  }
  EXPECT_FALSE(history.HasNextModify());
}

TEST_F(PhotoMode, TheHandleTurnsAndScales) {
  // The turn is the change of direction seen from the centre, the scale the ratio of the
  // distances. From (50, -50) to (-25, -25) the direction goes from -45° to -135°, which is 270°
  // counted upwards, and the distance is halved. The centre itself has no direction and no
  // distance: passing over it changes nothing, and a drag that begins there is measured from its
  // next point, so 100 to 200 gives 2.
  const struct {
    std::vector<Vector2> way;
    float degrees, scale;
  } drags[] = {
      {{{100, 0}, {200, 0}}, 0, 2},         {{{50, -50}, {50, 50}}, 90, 1},       {{{50, -50}, {-25, -25}}, 270, 0.5f},
      {{{100, 0}, {0, 0}, {300, 0}}, 0, 3}, {{{0, 0}, {100, 0}, {200, 0}}, 0, 2},
  };
  for (const auto& [way, degrees, scale] : drags) {
    const Sticker sticker = Add(kScroll);
    const float width = State(sticker)->TargetW;
    sticker->m_OperateContainer->SetActive(true);
    DragHandle(sticker, way);
    // One step back undoes the whole drag, however many points it had.
    history.Back2StepAndApply();
    EXPECT_EQ(State(sticker)->TxtScale, 1);
    history.Forward2StepAndApply();
    Settle();
    EXPECT_NEAR(AngleBetween(sticker->Node().Transform().Euler().z, degrees), 0, 0.1f) << scale;
    EXPECT_NEAR(State(sticker)->TxtScale, scale, 0.001f);
    EXPECT_NEAR(sticker->m_GoImgWF->Rect()->Width(), width * scale, 0.01f);
  }
}

TEST_F(PhotoMode, ATouchSelectsOneOfTheLivingStickers) {
  Add(kPineAndBamboo);
  Add(kLantern);
  const auto stickers = Stickers();
  std::string placed;
  for (const auto& one : stickers)
    placed += Format("{0}{1} ", one->m_TargetObject->GetSprite()->name, State(one)->Position.x);
  // A single id made two stickers, the pine to the left and the bamboo to the right, each of which
  // can be selected by itself.
  EXPECT_EQ(placed, "sticker_pine-50 sticker_bamboo50 sticker_lantern0 ");

  // A touch on one sticker deselects the others, so a destroyed one must not be among them any
  // more. Touching the selected one again selects none, hence the -1.
  Destroy(RefTo(&stickers.at(2)->Node()));
  for (const auto& [touched, selected] : {std::pair{0, 0}, {1, 1}, {1, -1}}) {
    Press(stickers.at(touched)->m_TargetObject);
    for (const int i : {0, 1}) EXPECT_EQ(stickers.at(i)->m_OperateContainer->Active(), i == selected);
  }

  const Sticker words = Add(kScroll);
  Ref<Text> asked;
  Notifier listener;
  listener.Add(TakePhotoNotifiyType::ActiveInput,
               [&](const Notification& n) { asked = n.Params.at(0).As<Ref<Text>>(); });
  Press(words->m_TxtDesc);
  EXPECT_EQ(asked, words->m_TxtDesc);
  words->SetEditEnable(false);
  EXPECT_FALSE(words->m_BtnRROper->Node().Active());
  words->SetEditEnable(true);
  EXPECT_TRUE(words->m_BtnRROper->Node().Active() && !words->m_BtnScaleOper->Node().Active());

  RectransformOperator::ClearAll();
  EXPECT_TRUE(Stickers().empty());
}

TEST_F(PhotoMode, AStickerComesBackInItsOwnSizeThoughItsSpriteCameLate) {
  // No Settle yet: the creation comes before the sprite, so the width is not known at that time.
  // The redo must still end with the width that the sprite gave.
  RectransformOperator::CreateNew(kScroll, photo);
  EXPECT_FALSE(Stickers().at(0)->m_TargetObject->GetSprite());
  Settle();
  const float width = State(Stickers().at(0))->TargetW;
  history.Back2StepAndApply();
  history.Forward2StepAndApply();
  Settle();
  EXPECT_EQ(State(Stickers().at(0))->TargetW, width);
}

TEST_F(PhotoMode, ASavedStickerKeepsItsSizeWhenItsSpriteComesLate) {
  // The sprite that loads afterwards must not replace the saved values with its own size, so the
  // whole struct is compared.
  const Saved saved{kScroll, "sticker_scroll", 10, 20, 0, -1, 0, 0, 1, 0, 30, 40, "侠", 1.5f};
  RectransformOperator::CreateNewFromPt(saved, photo);
  Settle();
  EXPECT_TRUE(Stickers().at(0)->m_TargetObject->GetSprite());
  EXPECT_EQ(State(Stickers().at(0))->Trans2PtStruct(), saved);

  // An unknown id has to fail before anything is added, which is why the count stays at 1.
  EXPECT_THROW(RectransformOperator::CreateNewFromPt({.ID = 5}, photo), Fault);
  EXPECT_EQ(Stickers().size(), 1);
}

TEST_F(PhotoMode, AFrameFillsTheScreenAndTakesNoTouches) {
  const auto frame = UIViewLoader::LoadUIView<RectransformOperator>(RectransformOperator::kTemplate);
  frame->Node().SetActive(false);
  RectransformOperator::CreateNew(kNoFrame, frame);
  EXPECT_FALSE(frame->Node().Active() || history.HasPrevModify());
  RectransformOperator::CreateNew(kFrame, frame);
  EXPECT_TRUE(frame->Node().Active());
  EXPECT_EQ(frame->m_TargetObject->GetSprite()->Source()->name, "photo_bamboo");
  // The box is in canvas units, so it is multiplied by the scaler's factor to be compared with
  // pixels.
  EXPECT_EQ(frame->m_TargetObject->Box().Size() * UIManager::canvasScaler()->Factor(), Screen::Size());
  EXPECT_FALSE(frame->m_TargetObject->catchesTouches || frame->m_BtnRemoveOper->Node().Active());
}

TEST_F(PhotoMode, OneEffectIsShownAtATime) {
  // An effect is shown in the holder that has its name, and counts as shown once the holder is
  // active and has a child.
  const auto make = [this] {
    const auto node = SceneNode::Make("Effects", photo);
    for (const char* name : {"photo_snow", "photo_petals"}) SceneNode::Make(name, node);
    return node->Add<EffectformOperator>();
  };
  const auto first = make(), second = make();
  const auto shown = [](const Ref<EffectformOperator>& oper) {
    std::string names;
    for (const auto& holder : oper->Node().Children())
      names += holder->Active() && holder->ChildCount() ? holder->Name() : "";
    return names;
  };
  EffectformOperator::CreateNew(kSnow, first);
  EXPECT_TRUE(Until([&] { return shown(first) == "photo_snow"; }));
  EffectformOperator::CreateNewFromPt({.ID = kPetals}, second);
  EXPECT_TRUE(Until([&] { return shown(first) + shown(second) == "photo_petals"; }));
  EXPECT_THROW(second->Create(5), Fault);

  // The data taken from an operator lead to the opposite of its present state: applied while it is
  // active they switch it off, and taken anew they switch it on again. The other operator's node
  // is not touched.
  for (const bool active : {false, true}) {
    history.Send(StepModify::Apply, {second->GetCurrentModiData(PhotoModificationType::UseEffect)});
    EXPECT_EQ(second->Node().Active(), active);
    EXPECT_TRUE(first->Node().Active());
  }
  EffectformOperator::ClearAll();
  EXPECT_EQ(shown(second), "");
}

TEST_F(PhotoMode, AFilterEnablesItsOwnEffectsAlone) {
  using enum TakePhotoFilterType;
  using Filters = TakePhotoCameraFilterCtrl;
  if (!Camera::Main()) {
    photo->SetTag("MainCamera");
    photo->Add<Camera>();
  }
  // The component is fetched from the camera after this call, so the filter type must be set
  // first.
  Filters::SetFilterType(Gray);
  const auto filters = Camera::Main()->Node().Get<Filters>();
  // Two effects take the place of the real lists. The empty entry before the first one must be
  // skipped, not end the loop or crash it.
  const auto first = photo->Add<ImageEffect>(), last = photo->Add<ImageEffect>();
  *filters->GetMonosByType(BlackWhite) = {nullptr, first};
  *filters->GetMonosByType(OldPhoto) = {last};
  for (const auto type : {BlackWhite, None, OldPhoto, TakePhotoFilterType{31013}}) {
    Filters::SetFilterType(type);
    EXPECT_EQ(std::pair(first->IsEnabled(), last->IsEnabled()), std::pair(type == BlackWhite, type == OldPhoto));
    EXPECT_EQ(Filters::s_FilterType, type);
  }
}

TEST_F(PhotoMode, ThePlayerDecoratesTheSceneAndShoots) {
  EnterScene();
  Notify(NotificationConstant::OPEN_TAKE_PHOTOPANEL, 0);
  Run(0.5f);
  const auto window = View<TakePhotoView>();
  ASSERT_TRUE(window);
  EXPECT_TRUE(window->scene->GetTexture());
  const auto add = [&](int tab) {
    window->tabs.at(tab)->SetOn(true);
    Settle();
    Press(window->list->Child(0)->Get<TakePhotoItem>()->button);
    Settle();
    return window->stickers->AllBelow<RectransformOperator>(true).back();
  };
  // The first item of each tab is pressed, and add returns the newest sticker.
  const Sticker lantern = add(0), scroll = add(1);
  EXPECT_EQ(std::pair(lantern->ID(), scroll->ID()), std::pair(kLantern, kScroll));

  Press(scroll->m_TxtDesc);
  window->words->SetText("江湖");
  window->words->EndFocus();
  EXPECT_EQ(scroll->m_TxtDesc->GetText(), "江湖");
  Press(window->btnUndo);
  EXPECT_EQ(scroll->m_TxtDesc->GetText(), TextOf(10763008));
  Press(window->btnRedo);
  EXPECT_EQ(scroll->m_TxtDesc->GetText(), "江湖");
  EXPECT_FALSE(window->btnRedo->interactable);

  window->tabs.back()->SetOn(true);
  Settle();
  // A set keeps equal pictures once, so two filters that look alike, or one without effect, would
  // make the number smaller.
  std::set<std::vector<Texture::Pixel32>> looks;
  for (const auto& filter : window->list->AllBelow<TakePhotoItem>()) {
    Press(filter->button);
    looks.insert(window->scene->GetTexture()->Pixels());
  }
  EXPECT_EQ(looks.size(), 13) << "the scene as it is, and each filter's";

  // Empties the tips so far, so that the next check sees what the shot itself says.
  Tips();
  Press(window->btnShoot);
  EXPECT_TRUE(Tips().starts_with(TextOf(21800)));
  EXPECT_TRUE(window->tools->Active());
  Press(window->btnClear);
  EXPECT_FALSE(lantern || window->btnUndo->interactable);
  Notify(NotificationConstant::CLOSE_TAKE_PHTOTPANEL);
  EXPECT_FALSE(window);
}

TEST_F(PhotoMode, TheWorldKeepsNoFilterOfWhoIsSentToTheLogin) {
  EnterScene();
  Notify(NotificationConstant::OPEN_TAKE_PHOTOPANEL, 0);
  Run(0.5f);
  const auto window = View<TakePhotoView>();
  window->tabs.back()->SetOn(true);
  Settle();
  Press(window->list->Child(1)->Get<TakePhotoItem>()->button);
  // Without this the last check would also pass if no filter had ever been set.
  ASSERT_EQ(TakePhotoCameraFilterCtrl::s_FilterType, TakePhotoFilterType::BlackWhite);
  // The window is not closed by its notification here, yet the static filter type must go back to
  // None.
  UIManager::CleanAllUI();
  CameraController::EnableCamera(false);
  Settle();
  EXPECT_EQ(TakePhotoCameraFilterCtrl::s_FilterType, TakePhotoFilterType::None);
}

TEST_F(PhotoMode, PicturesAreDecodedAndResized) {
  // The proportions are kept. A picture wider than high gets the height 30, so 120 × 80 becomes
  // 120 × 30 / 80 = 45 wide; the others get the width 20, so 80 × 120 becomes 20 × 30 and a square
  // 20 × 20.
  for (const auto& [width, height, scaled] :
       {std::tuple{120, 80, Vector2{45, 30}}, {80, 120, {20, 30}}, {100, 100, {20, 20}}, {128, 96, {40, 30}}}) {
    const auto sprite = PicturesProcess::BttetoSpriteByByte(Texture::Make(width, height)->Png());
    EXPECT_EQ(PicturesProcess::ScaleTexture(sprite, 30, 20)->Size(), scaled);
  }
  const auto source = Texture::Make(2, 2, Color::Black);
  source->SetPixel(1, 0, Color::White);
  // Pixel x is read at x / 4 of the width. The two source pixels have their centres at 0.25 and
  // 0.75, so x = 3 hits the white one and x = 2, at 0.5, mixes black and white equally.
  const auto copy = PicturesProcess::BttetoPic(Base64::Encode(PicturesProcess::ScaleTextureSmall(source, 4, 4)));
  EXPECT_EQ(copy->Pixel(3, 0), Color::White);
  EXPECT_EQ(copy->Pixel(0, 3), Color::Black);
  EXPECT_NEAR(copy->Pixel(2, 0).r, 0.5f, 0.01f);

  EXPECT_FALSE(PicturesProcess::BttetoSpriteByByte({}));
  EXPECT_EQ(Tips(), TextOf(21800120));
}

}  // namespace photo_mode_test
}  // namespace G
