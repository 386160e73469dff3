#include "engine/device/PlayWindow.h"

#include <SDL.h>

#include "engine/Engine.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/EventSystem.h"
#include "engine/canvas/UiRect.h"
#include "engine/core/Stopwatch.h"
#include "engine/device/Device.h"
#include "engine/device/Input.h"
#include "engine/device/Screen.h"
#include "engine/draw/Painter.h"
#include "engine/draw/ScreenPainter.h"
#include "engine/scene/SceneNode.h"
#include "engine/space/Camera.h"
#include "engine/widgets/TextInput.h"

namespace engine {

struct PlayWindow::Work {
  SDL_Window* window = nullptr;
  SDL_Renderer* renderer = nullptr;
  bool held = false;  // the finger

  // From the window's points to the screen's pixels.
  Vector2 OnScreen(int x, int y) const {
    int width = 1, height = 1;
    SDL_GetWindowSize(window, &width, &height);
    const Vector2 share{static_cast<float>(x) / static_cast<float>(width),
                        1 - static_cast<float>(y) / static_cast<float>(height)};
    return Scale(share, Screen::Size());
  }
  void Finger(TouchPhase phase, int x, int y) const {
    const Vector2 at = OnScreen(x, y);
    Input::Touch(0, phase, at.x, at.y);
  }

  static Ref<TextInput> Field() {
    const auto selected = EventSystem::Selected();
    const auto field = selected ? selected->Get<TextInput>() : nullptr;
    return field && field->HasFocus() ? field : nullptr;
  }

  void Take(const SDL_Event& event, Engine& engine);
  void TakeKey(const SDL_KeyboardEvent& key) const;
  bool Edit(TextInput& field, const SDL_Keysym& key) const;
  void FollowField() const;
};

static int KeyCode(SDL_Keycode key) {
  switch (key) {
    case SDLK_UP:
      return Input::kUp;
    case SDLK_DOWN:
      return Input::kDown;
    case SDLK_KP_ENTER:
      return Input::kKeypadEnter;
    case SDLK_AC_BACK:
      return Input::kEscape;
    default:
      if (key >= SDLK_F1 && key <= SDLK_F12) return Input::kF1 + (key - SDLK_F1);
      return key & SDLK_SCANCODE_MASK ? 0 : key;
  }
}

PlayWindow::PlayWindow(const char* title) : work_(new Work) {
  constexpr int kLeastWidth = 640, kLeastHeight = 360;
  SDL_SetHint(SDL_HINT_IME_SHOW_UI, "1");
  SDL_SetHint(SDL_HINT_VIDEO_HIGHDPI_DISABLED, "0");
  const bool begun = SDL_InitSubSystem(SDL_INIT_VIDEO) == 0;
  // Without any display SDL may choose one that nobody sees.
  const std::string_view driver = begun ? SDL_GetCurrentVideoDriver() : "";
  const bool shown = begun && driver != "dummy" && driver != "offscreen";
  if (begun && !shown) SDL_SetError("none to be seen");
  if (shown) {
    work_->window = SDL_CreateWindow(title, SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, Screen::Width(),
                                     Screen::Height(), SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
  }
  if (work_->window) work_->renderer = SDL_CreateRenderer(work_->window, -1, 0);
  if (!work_->renderer) {
    const std::string why = SDL_GetError();
    if (work_->window) SDL_DestroyWindow(work_->window);
    throw Fault("no display: " + why);
  }
  SDL_SetWindowMinimumSize(work_->window, kLeastWidth, kLeastHeight);
  SDL_StopTextInput();
  Painter::UseWindow(work_->renderer);
}

PlayWindow::~PlayWindow() {
  Painter::UseWindow(nullptr);
  SDL_DestroyRenderer(work_->renderer);
  SDL_DestroyWindow(work_->window);
  SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

void PlayWindow::Run(Engine& engine) {
  constexpr float kLongest = 0.25f;  // what a stalled machine missed is not caught up
  Stopwatch frame;
  while (!engine.Ended()) {
    for (SDL_Event event; SDL_PollEvent(&event);) work_->Take(event, engine);
    const int rate = std::max(Clock::TargetFrameRate(), 1);
    const auto passed = static_cast<float>(frame.Seconds());
    frame.Restart();
    engine.Step(std::clamp(passed, 0.5f / static_cast<float>(rate), kLongest));
    work_->FollowField();
    Guard("drawing", [] {
      Painter& painter = Painter::Current();
      painter.BeginWindow();
      ScreenPainter::Draw();
      painter.End();
    });
    if (const double left = 1.0 / rate - frame.Seconds(); left > 0) SDL_Delay(static_cast<Uint32>(left * 1000));
  }
}

void PlayWindow::Work::Take(const SDL_Event& event, Engine& engine) {
  switch (event.type) {
    case SDL_QUIT:
      return engine.Quit();
    case SDL_WINDOWEVENT:
      if (event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED) {
        int width = 0, height = 0;
        SDL_GetRendererOutputSize(renderer, &width, &height);
        Screen::SetResolution(width, height);
      }
      return;
    case SDL_MOUSEBUTTONDOWN:
      if (event.button.button != SDL_BUTTON_LEFT || std::exchange(held, true)) return;
      return Finger(TouchPhase::Began, event.button.x, event.button.y);
    case SDL_MOUSEBUTTONUP:
      if (event.button.button != SDL_BUTTON_LEFT || !std::exchange(held, false)) return;
      return Finger(TouchPhase::Ended, event.button.x, event.button.y);
    case SDL_MOUSEMOTION:
      if (held) Finger(TouchPhase::Moved, event.motion.x, event.motion.y);
      return;
    case SDL_MOUSEWHEEL: {
      const Vector2 at = OnScreen(event.wheel.mouseX, event.wheel.mouseY);
      Input::MoveMouse(at.x, at.y);
      return Input::Wheel(event.wheel.preciseY);
    }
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

// A field takes the keys for itself, but for the one that leaves it.
void PlayWindow::Work::TakeKey(const SDL_KeyboardEvent& key) const {
  const bool down = key.type == SDL_KEYDOWN;
  const auto field = Field();
  if (field && (!down || Edit(*field, key.keysym) || key.keysym.sym != SDLK_ESCAPE)) return;
  if (const int code = KeyCode(key.keysym.sym); code != 0 && key.repeat == 0) Input::Key(code, down);
}

bool PlayWindow::Work::Edit(TextInput& field, const SDL_Keysym& key) const {
  switch (key.sym) {
    case SDLK_BACKSPACE:
      field.Back();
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
    case SDLK_v:
      if (!(key.mod & KMOD_CTRL)) return false;
      if (char* text = SDL_GetClipboardText()) {
        field.Type(text);
        SDL_free(text);
      }
      return true;
    default:
      return false;
  }
}

// An input method shows its choices beside the field.
void PlayWindow::Work::FollowField() const {
  const auto field = Field();
  if (bool(field) != bool(SDL_IsTextInputActive())) field ? SDL_StartTextInput() : SDL_StopTextInput();
  if (!field) return;
  const auto canvas = Canvas::Of(field->Node());
  const auto camera = canvas ? canvas->Camera() : nullptr;
  const auto corners = field->Box().Corners();
  int width = 1, height = 1;
  SDL_GetWindowSize(window, &width, &height);
  const auto onWindow = [&](Vector3 corner) {
    const Vector2 at = camera ? camera->WorldToScreen(corner) : corner;
    return SDL_Point{static_cast<int>(at.x / Screen::Size().x * static_cast<float>(width)),
                     static_cast<int>((1 - at.y / Screen::Size().y) * static_cast<float>(height))};
  };
  const SDL_Point low = onWindow(corners[0]), high = onWindow(corners[2]);
  const SDL_Rect area{low.x, high.y, high.x - low.x, low.y - high.y};
  SDL_SetTextInputRect(&area);
}

}  // namespace engine
