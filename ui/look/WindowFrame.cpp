#include "ui/look/WindowFrame.h"

#include "engine/canvas/UiRect.h"
#include "engine/scene/Binder.h"
#include "engine/scene/TemplateFile.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"
#include "ui/BaseUIView.h"
#include "ui/look/Looks.h"
#include "ui/look/Surface.h"

namespace G {

void WindowFrame::Fields(Binder& b) { b.Field(title, "title"); }

// One that covers the screen as a whole would keep the code, too, from pressing what lies behind.
static void CatchTouches(SceneNode& shade, Vector2 size) {
  for (const float side : {-1.0f, 1.0f}) {
    SceneNode& half = engine::TemplateFile::NodeAt(shade, side < 0 ? "LeftHalf" : "RightHalf");
    half.Add<Surface>();
    half.NeedRect().SetSize({size.x / 2, size.y});
    half.Rect()->SetAnchored({side * size.x / 4, 0});
  }
}

void WindowFrame::Lay() const {
  constexpr Vector2 kBeyondScreen{3000, 2000};
  constexpr int kTitleSize = 24;
  SceneNode& window = Node();
  if (!window.Get<BaseUIView>()) window.ToLast();  // what a window opens within itself lies on all else
  if (window.Find(kPanel)) return;                 // taken over from another template
  SceneNode& shade = engine::TemplateFile::NodeAt(window, "WindowShade");
  shade.ToFirst();
  shade.NeedRect().SetSize(kBeyondScreen);
  const auto dark = shade.Add<Image>();
  dark->SetColor({0, 0, 0, 0.5f});
  dark->catchesTouches = false;
  CatchTouches(shade, kBeyondScreen);
  // A touch beside the window reaches the part that closes it, if there is one.
  int place = 1;
  while (place < window.ChildCount() && Looks::Is(*window.Child(place), "Beside")) ++place;
  SceneNode& panel = engine::TemplateFile::NodeAt(window, kPanel);
  panel.SetIndex(place);
  panel.NeedRect().SetAnchors({0, 0}, {1, 1});
  panel.Rect()->SetSizeDelta({});
  panel.Rect()->SetAnchored({});
  panel.Add<Surface>();
  if (title.empty()) return;
  SceneNode& name = engine::TemplateFile::NodeAt(window, "WindowTitle");
  name.SetIndex(place + 1);
  name.NeedRect().SetPivot({0.5f, 1});
  name.Rect()->SetAnchors({0, 1}, {1, 1});
  name.Rect()->SetSizeDelta({-2 * kTitle, kTitle});
  name.Rect()->SetAnchored({});
  const auto text = name.Add<Text>();
  text->SetText(title);
  text->SetFontSize(kTitleSize);
  text->SetAlignment(TextAnchor::MiddleCenter);
  text->catchesTouches = false;
}

}  // namespace G
