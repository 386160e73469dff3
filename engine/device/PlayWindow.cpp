/*
 * Runs the client in a desktop window. The constructor opens the window and its renderer and hands
 * the renderer to the Painter. Run then repeats one round until the engine ends: take SDL's
 * events, step the engine by the time passed, paint, and sleep for the rest of the frame. Events
 * become calls to Input, or to the focused TextInput while the player types. Work remembers which
 * finger, button and keys it has reported as down, so that it can release them when the window
 * loses the focus.
 */
#include "engine/device/PlayWindow.h"

#include <SDL.h>

#include <ctime>

#include "engine/Engine.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/EventSystem.h"
#include "engine/canvas/UiRect.h"
#include "engine/core/Stopwatch.h"
#include "engine/device/Clipboard.h"
#include "engine/device/Device.h"
#include "engine/device/Input.h"
#include "engine/device/Preferences.h"
#include "engine/device/Screen.h"
#include "engine/draw/Painter.h"
#include "engine/draw/ScreenPainter.h"
#include "engine/scene/SceneNode.h"
#include "engine/sound/Speaker.h"
#include "engine/space/Camera.h"
#include "engine/widgets/TextInput.h"

namespace engine {

static constexpr char kWidthKey[] = "WindowWidth", kHeightKey[] = "WindowHeight", kFillsKey[] = "WindowFills";
// The ways of filling the desktop that are remembered from one run to the next.
static constexpr Uint32 kFills = SDL_WINDOW_MAXIMIZED | SDL_WINDOW_FULLSCREEN_DESKTOP;

// Where there is none, what stands in for it takes three times as long as our own painting.
static bool HasGraphicsCard() {
  using GetString = const char* (*)(unsigned name);
  constexpr unsigned kRenderer = 0x1F01;
  // A hidden window of one pixel, made only to get a context that can name its renderer.
  SDL_Window* const probe = SDL_CreateWindow("", 0, 0, 1, 1, SDL_WINDOW_HIDDEN | SDL_WINDOW_OPENGL);
  const SDL_GLContext context = probe ? SDL_GL_CreateContext(probe) : nullptr;
  const auto tell = context ? reinterpret_cast<GetString>(SDL_GL_GetProcAddress("glGetString")) : nullptr;
  const char* const said = tell ? tell(kRenderer) : nullptr;
  // A failure at any step above counts as having no card.
  const std::string_view name = said ? said : "softpipe";
  // Both are Mesa's renderers that run on the processor.
  const bool has = name.find("llvmpipe") == name.npos && name.find("softpipe") == name.npos;
  if (context) SDL_GL_DeleteContext(context);
  if (probe) SDL_DestroyWindow(probe);
  return has;
}

struct PlayWindow::Work {
  SDL_Window* window = nullptr;
  SDL_Renderer* renderer = nullptr;
  bool held = false;   // the finger
  bool turns = false;  // the right button
  std::set<int> keys;  // that are held

  // True when at least one of the flags is set, not only when all are.
  bool Has(Uint32 flags) const { return SDL_GetWindowFlags(window) & flags; }
  bool IsFull() const { return Has(SDL_WINDOW_FULLSCREEN_DESKTOP); }
  bool IsSeen() const { return !Has(SDL_WINDOW_HIDDEN | SDL_WINDOW_MINIMIZED); }

  // From the window's points to the screen's pixels.
  Vector2 OnScreen(int x, int y) const {
    int width = 1, height = 1;
    SDL_GetWindowSize(window, &width, &height);
    // SDL counts y from the top, the screen from the bottom. In a window of 800 by 600 the point
    // 200, 150 is the share 0.25, 0.75, which is 400, 900 on a screen of 1600 by 1200.
    const Vector2 share{static_cast<float>(x) / static_cast<float>(width),
                        1 - static_cast<float>(y) / static_cast<float>(height)};
    return Scale(share, Screen::Size());
  }
  void Finger(TouchPhase phase, int x, int y) const {
    const Vector2 at = OnScreen(x, y);
    // The left button plays a single finger, number 0.
    Input::Touch(0, phase, at.x, at.y);
  }

  static Ref<TextInput> Field() {
    const auto selected = EventSystem::Selected();
    const auto field = selected ? selected->Get<TextInput>() : nullptr;
    // Being selected is not enough: without the focus, keys go to the game.
    return field && field->HasFocus() ? field : nullptr;
  }

  void Open(const char* title);
  void Resized() const;
  void Take(const SDL_Event& event, Engine& engine);
  void TakeWindow(const SDL_WindowEvent& event);
  void TakeButton(const SDL_MouseButtonEvent& button);
  void TakeMotion(const SDL_MouseMotionEvent& motion);
  void TakeKey(const SDL_KeyboardEvent& key);
  void LetGo();
  void FollowField() const;
};

static int KeyCode(SDL_Keycode key) {
  switch (key) {
    case SDLK_UP:
      return Input::kUp;
    case SDLK_DOWN:
      return Input::kDown;
    case SDLK_LEFT:
      return Input::kLeft;
    case SDLK_RIGHT:
      return Input::kRight;
    case SDLK_KP_ENTER:
      return Input::kKeypadEnter;
    case SDLK_AC_BACK:
      return Input::kEscape;
    default:
      if (key >= SDLK_F1 && key <= SDLK_F12) return Input::kF1 + (key - SDLK_F1);
      // SDL orders the keypad 1 to 9, then 0: the 1 gives (0 + 1) % 10 = 1, the 0 gives (9 + 1) %
      // 10 = 0.
      if (key >= SDLK_KP_1 && key <= SDLK_KP_0) return '0' + (key - SDLK_KP_1 + 1) % 10;  // the 0 comes last
      // SDL marks keys that have no character with this bit. They become 0, which TakeKey does not
      // report as pressed; other keys go by their character.
      return key & SDLK_SCANCODE_MASK ? 0 : key;
  }
}

// A letter of another script, which no key of the game is called after, counts by its place.
static int KeyCode(const SDL_Keysym& key) {
  constexpr int kLatin = 128, kLetters = 26;
  // Scancodes name the place of a key, whatever the layout. On a Russian one the key at the place
  // of A yields a Cyrillic letter, and counts as 'a' here.
  const int letter = key.scancode - SDL_SCANCODE_A;
  const bool foreign = key.sym >= kLatin && !(key.sym & SDLK_SCANCODE_MASK);
  return foreign && letter >= 0 && letter < kLetters ? 'a' + letter : KeyCode(key.sym);
}

PlayWindow::PlayWindow(const char* title) : work_(new Work) {
  constexpr int kLeastWidth = 640, kLeastHeight = 360;
  SDL_SetHint(SDL_HINT_IME_SHOW_UI, "1");
  SDL_SetHint(SDL_HINT_IME_SUPPORT_EXTENDED_TEXT, "1");
  SDL_SetHint(SDL_HINT_VIDEO_HIGHDPI_DISABLED, "0");
  // A full screen window stays up when the player turns to another one.
  SDL_SetHint(SDL_HINT_VIDEO_MINIMIZE_ON_FOCUS_LOSS, "0");
  const bool begun = SDL_InitSubSystem(SDL_INIT_VIDEO) == 0;
  // Without any display SDL may choose one that nobody sees.
  const std::string_view driver = begun ? SDL_GetCurrentVideoDriver() : "";
  const bool shown = begun && driver != "dummy" && driver != "offscreen";
  // Puts a reason where the Fault below looks for it, since SDL itself has not failed here.
  if (begun && !shown) SDL_SetError("none to be seen");
  if (shown && !HasGraphicsCard()) {
    // Both hints must be set before the window and the renderer are made, which read them.
    SDL_SetHint(SDL_HINT_RENDER_DRIVER, "software");
    SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
  }
  if (shown) work_->Open(title);
  if (work_->window) work_->renderer = SDL_CreateRenderer(work_->window, -1, 0);
  // Failures of video, window and renderer all end here, as each step is skipped when the one
  // before it gave nothing.
  if (!work_->renderer) {
    // Copied first, because destroying the window may change SDL's message.
    const std::string why = SDL_GetError();
    if (work_->window) SDL_DestroyWindow(work_->window);
    throw Fault("no display: " + why);
  }
  SDL_SetWindowMinimumSize(work_->window, kLeastWidth, kLeastHeight);
  // SDL may begin with text input switched on; FollowField starts it once a field has the focus.
  SDL_StopTextInput();
  work_->Resized();
  // Also what allows Microphone to look for a device.
  Device::Current().isDesktop = true;
  Painter::UseWindow(work_->renderer);
  Speaker::Open();
}

PlayWindow::~PlayWindow() {
  Speaker::Close();
  // The Painter must let go of the renderer before it is destroyed, and the renderer goes before
  // its window.
  Painter::UseWindow(nullptr);
  SDL_DestroyRenderer(work_->renderer);
  SDL_DestroyWindow(work_->window);
  SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

// As the player has left it, at first as large as the desktop, and never larger.
void PlayWindow::Work::Open(const char* title) {
  const bool known = Preferences::Has(kWidthKey);
  int width = Preferences::Int(kWidthKey, Screen::Width()), height = Preferences::Int(kHeightKey, Screen::Height());
  SDL_Rect room;
  if (SDL_GetDisplayUsableBounds(0, &room) == 0) {
    // The tighter side decides. 1920 by 1080 in a room of 1600 by 1000 gives 0.83 and 0.93, so the
    // window becomes 1600 by 900.
    const double fits = std::min(room.w / static_cast<double>(width), room.h / static_cast<double>(height));
    // Without a remembered size the window may also grow to fill the room; a remembered one is
    // only ever shrunk.
    if (!known || fits < 1) {
      width = static_cast<int>(std::lround(width * fits));
      height = static_cast<int>(std::lround(height * fits));
    }
  }
  const auto fills = static_cast<Uint32>(Preferences::Int(kFillsKey, SDL_WINDOW_MAXIMIZED));
  // The mask lets no other stored bits reach SDL as window flags.
  window = SDL_CreateWindow(title, SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height,
                            SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI | (fills & kFills));
}

void PlayWindow::Work::Resized() const {
  int width = 0, height = 0;
  // This size is in pixels, for the screen. The one saved below is in window points, which
  // SDL_CreateWindow expects; on dense displays they differ.
  SDL_GetRendererOutputSize(renderer, &width, &height);
  Screen::SetResolution(width, height);
  if (Painter::Started()) Painter::Current().ForgetWindow();
  const Uint32 fills = SDL_GetWindowFlags(window) & kFills;
  Preferences::SetInt(kFillsKey, static_cast<int>(fills));
  // While the window fills the desktop, the last free size stays saved.
  if (fills != 0) return;
  SDL_GetWindowSize(window, &width, &height);
  Preferences::SetInt(kWidthKey, width);
  Preferences::SetInt(kHeightKey, height);
}

// Seconds since the last call, also those that the machine has slept.
static double Passed() {
  static double last = 0;
  timespec now;
  clock_gettime(CLOCK_BOOTTIME, &now);
  const double seconds = static_cast<double>(now.tv_sec) + static_cast<double>(now.tv_nsec) * 1e-9;
  return seconds - std::exchange(last, seconds);
}

void PlayWindow::Run(Engine& engine) {
  constexpr double kLongest = 0.25;  // of a frame: a machine that was busy catches up in several
  constexpr double kAway = 5;        // it has slept
  // The first call measures from 0 and so gives the time since the machine started; it is thrown
  // away.
  Passed();
  while (!engine.Ended()) {
    const Stopwatch frame;
    for (SDL_Event event; SDL_PollEvent(&event);) work_->Take(event, engine);
    // A target rate of 0 or below counts as 1, which keeps the division sound.
    const double least = 1.0 / std::max(Clock::TargetFrameRate(), 1), passed = Passed();
    if (passed > kAway) engine.Away(static_cast<float>(passed));
    // Passed time is split up: 0.6 seconds make steps of 0.25, 0.25 and 0.1. After a sleep one
    // ordinary frame follows, as Away was told of the gap. At least half a frame is stepped, so
    // the loop runs once even when almost no time passed.
    for (double left = passed > kAway ? least : std::max(passed, least / 2); left > 0; left -= kLongest) {
      engine.Step(static_cast<float>(std::min(left, kLongest)));
      Speaker::Step();
    }
    work_->FollowField();
    // A hidden or minimized window is not painted, but the engine has been stepped all the same.
    if (work_->IsSeen()) {
      Guard("drawing", [] {
        Painter& painter = Painter::Current();
        painter.BeginWindow();
        ScreenPainter::Draw();
        painter.End();
      });
    }
    // Cut to whole milliseconds: at 60 frames a second with 5 used up, 11.67 are left and 11 are
    // slept. The next Passed measures what really went by.
    if (const double left = least - frame.Seconds(); left > 0) SDL_Delay(static_cast<Uint32>(left * 1000));
  }
}

void PlayWindow::Work::Take(const SDL_Event& event, Engine& engine) {
  switch (event.type) {
    case SDL_QUIT:
      return engine.Quit();
    case SDL_WINDOWEVENT:
      return TakeWindow(event.window);
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
      return TakeButton(event.button);
    case SDL_MOUSEMOTION:
      return TakeMotion(event.motion);
    case SDL_MOUSEWHEEL: {
      const Vector2 at = OnScreen(event.wheel.mouseX, event.wheel.mouseY);
      // Wheel events carry their own position, and plain motion is not passed on, so the pointer
      // is brought here first.
      Input::MoveMouse(at.x, at.y);
      return Input::Wheel(event.wheel.preciseY);
    }
    case SDL_TEXTEDITING:
      if (const auto field = Field()) field->Compose(event.edit.text);
      return;
    case SDL_TEXTEDITING_EXT:  // a longer one
      if (const auto field = Field()) field->Compose(event.editExt.text);
      // SDL hands this text over to the receiver, so it is freed even when no field wanted it.
      return SDL_free(event.editExt.text);
    case SDL_TEXTINPUT:
      if (const auto field = Field()) field->Type(event.text.text);
      return;
    case SDL_KEYDOWN:
    case SDL_KEYUP:
      return TakeKey(event.key);
    default:
      return;
  }
}

void PlayWindow::Work::TakeWindow(const SDL_WindowEvent& event) {
  switch (event.event) {
    case SDL_WINDOWEVENT_SIZE_CHANGED:
      return Resized();
    case SDL_WINDOWEVENT_HIDDEN:
    case SDL_WINDOWEVENT_MINIMIZED:
    case SDL_WINDOWEVENT_FOCUS_LOST:
      return LetGo();
    default:
      return;
  }
}

// What is let go of elsewhere would stay held.
void PlayWindow::Work::LetGo() {
  int x = 0, y = 0;
  // Window events carry no position, so the mouse is asked for it.
  SDL_GetMouseState(&x, &y);
  // Canceled and not Ended, so that the finger's end can be told from a normal lift.
  if (std::exchange(held, false)) Finger(TouchPhase::Canceled, x, y);
  const Vector2 at = OnScreen(x, y);
  if (std::exchange(turns, false)) Input::Mouse(Input::kRightButton, false, at.x, at.y);
  // The set is emptied at the same time, so a key-up that still arrives later finds nothing and is
  // not reported twice.
  for (const int key : std::exchange(keys, {})) Input::Key(key, false);
}

void PlayWindow::Work::TakeButton(const SDL_MouseButtonEvent& button) {
  const bool down = button.type == SDL_MOUSEBUTTONDOWN;
  // Only a change counts: the up of a press that LetGo has already canceled finds held false and
  // sends nothing.
  if (button.button == SDL_BUTTON_LEFT && std::exchange(held, down) != down) {
    Finger(down ? TouchPhase::Began : TouchPhase::Ended, button.x, button.y);
  } else if (button.button == SDL_BUTTON_RIGHT && std::exchange(turns, down) != down) {
    const Vector2 at = OnScreen(button.x, button.y);
    Input::Mouse(Input::kRightButton, down, at.x, at.y);
  }
}

void PlayWindow::Work::TakeMotion(const SDL_MouseMotionEvent& motion) {
  if (held) Finger(TouchPhase::Moved, motion.x, motion.y);
  // Without the right button down, motion does not move the game's pointer.
  if (!turns) return;
  const Vector2 at = OnScreen(motion.x, motion.y);
  Input::MoveMouse(at.x, at.y);
}

// Answers whether the field has taken the key for itself.
static bool Edit(TextInput& field, const SDL_Keysym& key) {
  if (key.mod & KMOD_CTRL) {
    switch (key.sym) {
      case SDLK_a:
        field.Mark();
        return true;
      case SDLK_c:
      case SDLK_x:
        // With nothing marked the clipboard keeps what it has, yet the key counts as taken.
        if (const std::string text = field.Marked(); !text.empty()) {
          Clipboard::SetText(text);
          if (key.sym == SDLK_x) field.Delete();
        }
        return true;
      case SDLK_v:
        field.Paste(Clipboard::Text());
        return true;
      default:
        // Other keys with Ctrl go on to the plain editing keys below.
        break;
    }
  }
  switch (key.sym) {
    case SDLK_BACKSPACE:
      field.Back();
      return true;
    case SDLK_DELETE:
      field.Delete();
      return true;
    case SDLK_RETURN:
    case SDLK_KP_ENTER:
      field.Type("\n");
      return true;
    case SDLK_ESCAPE:
      field.EndFocus();
      return true;
    case SDLK_LEFT:
    case SDLK_RIGHT:
      field.SetCaret(field.Caret() + (key.sym == SDLK_LEFT ? -1 : 1));
      return true;
    case SDLK_HOME:
    case SDLK_END:
      field.SetCaret(key.sym == SDLK_HOME ? 0 : std::numeric_limits<int>::max());
      return true;
    default:
      return false;
  }
}

// While the player types, the game hears only what is let go of.
void PlayWindow::Work::TakeKey(const SDL_KeyboardEvent& key) {
  const int code = KeyCode(key.keysym);
  if (key.type == SDL_KEYUP) {
    // Only keys that were reported as down are in the set. One pressed while typing is not, so its
    // release stays unheard, while one held since before the field got the focus is still
    // released.
    if (keys.erase(code) > 0) Input::Key(code, false);
    return;
  }
  const bool enter = key.keysym.sym == SDLK_RETURN;
  if (key.keysym.sym == SDLK_F11 || (enter && key.keysym.mod & KMOD_ALT)) {
    // Holding the key down would otherwise switch back and forth.
    if (key.repeat != 0) return;
    SDL_SetWindowFullscreen(window, IsFull() ? 0 : SDL_WINDOW_FULLSCREEN_DESKTOP);
    // Takes over the new size and saves the new mode at once, without waiting for SDL's event.
    return Resized();
  }
  const auto field = Field();
  if (key.keysym.sym == SDLK_TAB) {
    // Tab also works without a focused field, then starting from null; Shift is passed on as the
    // second argument.
    const auto next = TextInput::Next(field.Get(), key.keysym.mod & KMOD_SHIFT);
    if (!next) return;
    next->Focus();
    return next->Mark();
  }
  if (field) {
    // Edit handles the control keys; the characters themselves arrive as SDL_TEXTINPUT events in
    // Take.
    if (field->Composed() == 0) Edit(*field, key.keysym);  // else the input method uses the key
  } else if (code != 0 && key.repeat == 0 && keys.insert(code).second) {
    // Reached once for each press: repeats are skipped and a code already in the set is not
    // inserted again.
    Input::Key(code, true);
  }
}

// An input method shows its choices beside the field.
void PlayWindow::Work::FollowField() const {
  const auto field = Field();
  // Compared first, so that SDL is told only when the state has to change.
  if (bool(field) != bool(SDL_IsTextInputActive())) field ? SDL_StartTextInput() : SDL_StopTextInput();
  if (!field) return;
  const auto canvas = Canvas::Of(field->Node());
  const auto camera = canvas ? canvas->Camera() : nullptr;
  const auto corners = field->Box().Corners();
  int width = 1, height = 1;
  SDL_GetWindowSize(window, &width, &height);
  const auto onWindow = [&](Vector3 corner) {
    // Without a camera the corners are taken as screen pixels already.
    const Vector2 at = camera ? camera->WorldToScreen(corner) : corner;
    return SDL_Point{static_cast<int>(at.x / Screen::Size().x * static_cast<float>(width)),
                     static_cast<int>((1 - at.y / Screen::Size().y) * static_cast<float>(height))};
  };
  const SDL_Point low = onWindow(corners[0]), high = onWindow(corners[2]);
  // The window's y grows downwards, so the high corner gives the top edge. With low at 100, 300
  // and high at 300, 260 the area starts at 100, 260 and measures 200 by 40.
  const SDL_Rect area{low.x, high.y, high.x - low.x, low.y - high.y};
  SDL_SetTextInputRect(&area);
}

}  // namespace engine
