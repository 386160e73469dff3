/*
 * Checks what parts of a window look like when they are drawn from plates, signs and inks. Most
 * tests build a small tree of nodes, give it widgets, pictures or Looks, and ask Theme::Dress for
 * the resulting look, which Seen turns into a short text. Others check the steps around it: the
 * signs that Icons finds for names, the contrast of inks, the surfaces and frames that
 * Surface::Lay adds, and the rim of an effect while it plays. Dressing depends on the
 * surroundings, so a part is placed under its window before it is asked for its look.
 */
#include "config/records/NewItemPo.h"
#include "engine/assets/Material.h"
#include "engine/assets/Sprite.h"
#include "engine/assets/Texture.h"
#include "engine/canvas/UiRect.h"
#include "engine/core/Lacks.h"
#include "engine/motion/Particles.h"
#include "engine/space/Renderer.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/LoopList.h"
#include "engine/widgets/Slider.h"
#include "engine/widgets/Text.h"
#include "engine/widgets/Toggle.h"
#include "engine/widgets/ToggleGroup.h"
#include "tests/EngineTest.h"
#include "tests/GiveTables.h"
#include "ui/BaseUIView.h"
#include "ui/effects/Glimmer.h"
#include "ui/lists/DynamicInfinityItem.h"
#include "ui/look/Icons.h"
#include "ui/look/Looks.h"
#include "ui/look/Palette.h"
#include "ui/look/Skin.h"
#include "ui/look/Surface.h"
#include "ui/look/Theme.h"
#include "ui/look/WindowFrame.h"

namespace G {

class ThemeTest : public EngineTest {
 protected:
  ThemeTest() : EngineTest({}, Reads::ProjectFiles) {}

  // The BaseUIView marks the node as a window, on which the look of the parts below it depends.
  static Ref<SceneNode> Window(std::string_view name) {
    const auto window = SceneNode::Make(name);
    window->Add<BaseUIView>();
    return window;
  }

  // The front plate's fill, else its edge, and the sign: "seal ✕".
  static std::string Seen(const SceneNode& part) {
    // The first colour that matches gives the name, and a colour not listed here reads as "other".
    // The comparison is exact, so a slightly changed palette colour also becomes "other".
    static const std::pair<Color, const char*> names[] = {{palette::kPaper, "paper"}, {palette::kPale, "pale"},
                                                          {palette::kSeal, "seal"},   {palette::kNight, "night"},
                                                          {palette::kGold, "gold"},   {palette::kShaded, "groove"},
                                                          {palette::kInk, "ink"},     {palette::kBright, "bright"},
                                                          {Color::White, "plain"},    {palette::Quality(4), "purple"}};
    const auto look = Theme::Dress(*part.Get<Graphic>());
    std::string seen;
    if (!look.plates.empty()) {
      // Only the last plate counts, being drawn in front. Alpha is set to 1 before the comparison,
      // so a half transparent seal still reads "seal", but a fully clear colour is left out. A
      // clear fill with a gold edge thus gives "gold", and a gold fill with a clear edge gives the
      // same.
      const engine::Plate& plate = look.plates.back();
      for (Color color : {plate.fill, plate.edge}) {
        const bool clear = color.a == 0;
        color.a = 1;
        const auto name = std::ranges::find_if(names, [&](const auto& one) { return one.first == color; });
        if (!clear) seen += (seen.empty() ? "" : "/") + std::string(name == std::end(names) ? "other" : name->second);
      }
    }
    // The space stands before the sign even when there is no plate, which is why cases such as "
    // SS" and " ★" begin with one.
    return look.glyph.empty() ? seen : seen + " " + look.glyph;
  }

  // Only the name tells these pictures apart, since all have a texture of 64 by 64.
  static Ref<Sprite> Picture(std::string_view name) {
    const auto sprite = Sprite::Make(engine::Texture::Make(64, 64));
    sprite->name = name;
    return sprite;
  }
};

TEST_F(ThemeTest, DressesPartsByFileWidgetPictureAndState) {
  // On turns on a Toggle and does nothing else; a Slider is set to one half in every state. Off
  // needs a widget that is a Control, so it is used only in cases with a Button. Grey changes the
  // material and Fading halves the alpha of the image.
  enum State { Plain, Off, Grey, On, Fading };
  const struct {
    Manner manner;
    const char *plate, *sign, *widget, *sprite;
    State state;
    const char* seen;
  } cases[] = {
      {Manner::Paper, "", "✏", "Button", "", Plain, "pale/ink ✏"},
      {Manner::Paper, "MainButton", "", "Button", "", Plain, "seal/ink"},
      {Manner::Paper, "MainButton", "", "Button", "", Off, "other/other"},
      {Manner::Paper, "MainButton", "", "Button", "", Grey, "other/other"},
      {Manner::Paper, "Close", "", "Button", "", Plain, "seal/paper ✕"},
      {Manner::Paper, "", "", "Toggle", "", On, "bright/ink ✔"},
      {Manner::Paper, "", "", "Toggle", "", Plain, "bright/ink"},
      {Manner::Paper, "", "", "Slider", "", On, "gold"},
      {Manner::Paper, "Health", "", "Slider", "", On, "seal"},
      {Manner::Paper, "None", "", "Slider", "", On, ""},
      {Manner::Paper, "Chosen", "", "", "", Plain, "seal"},
      {Manner::Paper, "Chosen", "", "", "", Fading, "seal"},
      {Manner::Paper, "Locked", "", "", "", Plain, "other 🔒"},
      {Manner::Paper, "RedPoint", "", "", "", Plain, "other/paper"},
      {Manner::Paper, "Beside", "", "Button", "", Plain, ""},
      {Manner::Paper, "", "", "", "quality_icon_4", Plain, "night/purple"},
      {Manner::Paper, "", "", "", "pet_touxiangkuang_pinzhi_SS", Plain, " SS"},
      {Manner::Paper, "", "", "", "pet_tiger", Plain, "night/other 🐯"},
      {Manner::Paper, "", "", "", "clan_5", Plain, "other 👩"},
      {Manner::Paper, "", "", "", "star_2_1", Plain, " ★"},
      {Manner::Paper, "", "", "", "star_2_0", Plain, " ☆"},
      {Manner::Paper, "", "", "", "touxiang_zhanli_7", Plain, " 7"},
      {Manner::Paper, "", "", "", "touxiang_zhanli_00", Plain, " 0"},
      {Manner::Paper, "", "", "Button", "nui_btn_gongneng_01", Plain, "other/other"},
      {Manner::Paper, "", "", "Button", "btn_selected", Plain, "seal/ink"},
      {Manner::Paper, "", "", "Button", "btn_selected", Off, "other/other"},
      {Manner::Paper, "", "", "", "", Plain, ""},
      {Manner::Scene, "", "🎒", "Button", "", Plain, "night/gold 🎒"},
      {Manner::Tip, "MainButton", "", "Button", "", Plain, "seal/ink"},
      {Manner::Scene, "", "", "", "hp_danger_effect", Plain, "seal"},
  };
  for (const auto& one : cases) {
    // The manner is set on the window and the plate and sign on the part, so each case also shows
    // that the part takes its manner from above. Every case builds a new window, and no state is
    // carried into the next.
    const auto window = Window("PetPanelView");
    window->Add<Looks>()->manner = one.manner;
    const auto part = SceneNode::Make("Part", window);
    part->NeedRect().SetSize({64, 64});
    const auto looks = part->Add<Looks>();
    looks->plate = one.plate;
    looks->sign = one.sign;
    if (*one.widget) part->Add(one.widget);
    // The image is added in every case, because Seen asks for the part's Graphic. Without a sprite
    // it stays empty, and the look comes from the plate, the sign or the widget.
    const auto image = part->Add<Image>();
    if (*one.sprite) image->SetSprite(Picture(one.sprite));
    if (one.state == Fading) image->SetColor({1, 1, 1, 0.5f});
    if (one.state == Off) part->Get<Control>()->interactable = false;
    if (one.state == Grey) image->SetMaterial(engine::Material::Make(engine::Shader::Find("Sprites/Gray")));
    if (const auto toggle = part->Get<Toggle>(); toggle && one.state == On) toggle->SetOn(true);
    if (const auto slider = part->Get<Slider>()) slider->SetValue(0.5f);
    EXPECT_EQ(Seen(*part), one.seen) << one.plate << " " << one.sprite;
  }
}

// The page has the same view and surface as its window but lies inside it, so it draws nothing.
// Once the window has a child named kPanel, that child draws the panel and the window's own
// surface falls empty, so the panel is not drawn twice.
TEST_F(ThemeTest, DrawsOnePanelForAWindowAndNoneForItsPage) {
  const auto window = Window("PetPanelView"), page = Window("PetTeamView");
  page->SetParent(window);
  for (const auto& view : {window, page}) view->Add<Surface>();
  EXPECT_EQ(Seen(*window), "gold");  // paper, with a line of gold in it
  EXPECT_EQ(Seen(*page), "");
  const auto panel = SceneNode::Make(WindowFrame::kPanel, window);
  panel->Add<Surface>();
  EXPECT_EQ(Seen(*panel), "ink/ink");  // with a bar for its title
  EXPECT_EQ(Seen(*window), "");
}

// The expected insets fit a margin of 5 less half of what the row falls short of its list. At 100
// the whole 5 remains, at 96 the row already leaves 2 on each side and 3 remain, and at 80 it
// leaves 10, so nothing is added and the inset stops at 0.
TEST_F(ThemeTest, ARowAsWideAsItsListLeavesTheEdgeInSight) {
  const auto list = SceneNode::Make("List", Window("PetPanelView"));
  list->Add<engine::LoopList>()->SetRows(1);
  list->NeedRect().SetSize({100, 200});
  const auto row = SceneNode::Make("Row", list);
  row->Add<DynamicInfinityItem>();
  row->Add<Surface>();
  for (const auto& [width, inset] : {std::pair{100.0f, 5.0f}, {96, 3}, {80, 0}}) {
    row->NeedRect().SetSize({width, 40});
    const auto look = Theme::Dress(*row->Get<Graphic>());
    EXPECT_EQ(look.plates.at(0).left, inset) << width;
  }
}

// The second number of a record leads to its text and the fourth comes back as its quality, 4 for
// item 101. The sign follows the end of the name: 剑谱 gives a book although the name also holds a
// sword. 魍魉 matches no sign and is shown by its first character. Names of pictures and buttons are
// looked up in the same way as item ids.
TEST_F(ThemeTest, GivesThingsASignByTheLastWordOfTheirName) {
  GiveTable<NewItemPo>(R"([101, 901, 0, 4, "", "101"], [102, 902, 0, 2, "", "102"], [103, 903, 0, 1, "", "103"])");
  GiveTexts(R"([901, "青锋剑谱"], [902, "破军魂石"], [903, "魍魉"])");
  EXPECT_EQ(Icons::Of("101").text, "📖");
  EXPECT_EQ(Icons::Of("101").quality, 4);
  EXPECT_EQ(Icons::Of("102").text, "⬢");
  EXPECT_EQ(Icons::Of("103").text, "魍");
  EXPECT_EQ(Icons::Of("open_horse").text, "🐎");
  EXPECT_EQ(Icons::Of("BtnGuildRank").text, "🏆");
  EXPECT_EQ(Icons::Of("biaoqing_12_001").text, "😌");
  EXPECT_EQ(Icons::Of("bigbiaoqing_1001_003").text, "😸");
}

// Every ground is also asked for as an ink on itself, where the contrast is lowest and the colour
// has to change. An ink must reach a contrast of 4, and a colour that already reaches it must come
// back untouched, so that chosen colours are not altered without need.
TEST_F(ThemeTest, WritesInColoursThatCanBeRead) {
  const Color grounds[] = {palette::kPaper, palette::kPale,  palette::kBright,
                           palette::kSeal,  palette::kNight, palette::kInk};
  std::vector<Color> asked(std::begin(grounds), std::end(grounds));
  for (const unsigned rgb : {0xFFFFFFu, 0x000000u, 0xFFFF00u, 0x88A4E2u, 0x00FF00u, 0x808080u}) {
    asked.push_back(palette::Hex(rgb));
  }
  for (int quality = 1; quality <= 6; ++quality) asked.push_back(palette::Quality(quality));
  for (const Color& ground : grounds) {
    for (const Color& color : asked) {
      const Color ink = palette::Readable(color, ground);
      EXPECT_GE(palette::Contrast(ink, ground), 4) << color.r << " " << color.g << " " << color.b;
      if (palette::Contrast(color, ground) >= 4) EXPECT_EQ(ink, color);
    }
  }
  // The engine's white means that nobody has chosen a colour.
  const auto button = SceneNode::Make("Button", Window("PetPanelView"));
  button->Add<Button>();
  // The label has no ground of its own. It is judged against the plate of the button above it,
  // which is why white becomes cream here.
  button->Add<Looks>()->plate = "MainButton";
  const auto label = SceneNode::Make("Text", button)->Add<Text>();
  EXPECT_EQ(Theme::Ink(*label, Color::White), palette::kCream);
  GiveTable<NewItemPo>(R"([101, 901, 0, 3, "", "101"])");
  GiveTexts(R"([901, "英雄帖"])");
  const auto price = SceneNode::Make("Icon", button)->Add<Image>();
  // The sprite is named after the item, so its sign is written in an ink that depends on the
  // quality, 3, and still has to be readable on the red of the button.
  price->SetSprite(Picture("101"));
  price->Node().NeedRect().SetSize({32, 32});
  EXPECT_GE(palette::Contrast(Theme::Dress(*price).ink, palette::kSeal), 4);
  // A disabled image takes the button's plate out of sight, and the ground of the label is then
  // the paper of the window.
  button->Add<Image>()->SetEnabled(false);
  EXPECT_EQ(Theme::Ink(*label, Color::White), palette::kInk) << "without its plate it is written on the window";

  const auto role = SceneNode::Make("Role", Window("ArenaChallengeView"));
  // Both images are 60 by 60 and in the same place, and the badge comes later, so it is drawn over
  // the portrait.
  for (const char* name : {"role_bust_6", "铜"}) {
    const auto image = SceneNode::Make(name, role)->Add<Image>();
    image->SetSprite(Picture(name));
    image->Node().NeedRect().SetSize({60, 60});
  }
  const auto badge = role->Find("铜");
  // The look is asked for anew at each call, because the badge moves between the two checks and
  // its ground with it.
  const auto ink = [&] { return Theme::Dress(*badge->Get<Graphic>()).ink; };
  EXPECT_GE(palette::Contrast(ink(), palette::kNight), 4) << "on the portrait";
  // Two parts 60 high no longer touch once their middles are more than 60 apart, so 90 brings the
  // badge clear of the portrait and onto the paper.
  badge->Transform().SetLocalPosition({0, -90, 0});
  EXPECT_GE(palette::Contrast(ink(), palette::kPaper), 4) << "beside it";
}

// Of the four nodes, the button and the mark get a surface: one is a widget without a picture, the
// other names a plate. The row has nothing to show, and the icon already has an Image of its own.
TEST_F(ThemeTest, LaysSurfacesWhereAPartHasNoPicture) {
  const auto row = SceneNode::Make("Row"), button = SceneNode::Make("Go", row), mark = SceneNode::Make("Mark", row),
             icon = SceneNode::Make("Icon", row);
  button->Add<Button>();
  mark->NeedRect();
  const auto looks = mark->Add<Looks>();
  looks->plate = "Chosen";
  icon->Add<Image>();
  Surface::Lay(*row);
  EXPECT_FALSE(row->Get<Surface>() || icon->Get<Surface>());
  ASSERT_TRUE(button->Get<Surface>() && mark->Get<Surface>());
  // The button's surface has to catch the finger or it could not be pressed. The mark is only
  // decoration and must let touches through to what lies beneath.
  EXPECT_TRUE(button->Get<Surface>()->HitTest({}, nullptr));
  EXPECT_FALSE(mark->Get<Surface>()->HitTest({}, nullptr));
  // An unknown plate name throws instead of leaving the part undressed, so a slip in a file is
  // noticed at once.
  SceneNode::Make("Misspelt", row)->Add<Looks>()->plate = "Chosn";
  EXPECT_THROW(Surface::Lay(*row), engine::Fault);
}

// Children are drawn in their order, so the order is what is checked. The shade goes behind
// everything, then the part marked Beside, so that the panel covers it where they meet, then the
// panel with its title, then the contents. Popup was made before Go but ends behind it in the
// list, and so in front on the screen. Having no title, the popup gets a panel but no WindowTitle.
TEST_F(ThemeTest, AFrameLiesBehindTheWindowAndBeforeWhatIsTouchedBesideIt) {
  const auto window = SceneNode::Make("Window"), beside = SceneNode::Make("Mask", window),
             popup = SceneNode::Make("Popup", window), button = SceneNode::Make("Go", window);
  for (const auto& part : {window, popup}) part->NeedRect();
  window->Add<BaseUIView>();
  beside->Add<Looks>()->plate = "Beside";
  window->Add<WindowFrame>()->title = "背包";
  popup->Add<WindowFrame>();
  Surface::Lay(*window);
  std::string order;
  for (const auto& part : window->Children()) order += std::string(part->Name()) + " ";
  EXPECT_EQ(order, "WindowShade Mask WindowPanel WindowTitle Go Popup ");
  EXPECT_EQ(window->Find("WindowTitle")->Get<Text>()->GetText(), "背包");
  EXPECT_TRUE(popup->Find(WindowFrame::kPanel) && !popup->Find("WindowTitle"));
}

TEST_F(ThemeTest, NotesPicturesThatNobodyCanTellApartOrRead) {
  // Each call takes the notes away again, so the number belongs to this pair alone; otherwise the
  // 1 of the first pair would show up in the second.
  const auto compare = [](const char* before, const char* now) {
    Theme::Compare(*Picture(before), *Picture(now));
    return engine::Lacks::Take().size();
  };
  // Two bars that end up looking different in name only are worth a note, while qualities 3 and 4
  // differ by their colour and give none.
  EXPECT_EQ(compare("boss_xuetiao_02", "juese_xuetiao_di04"), 1);
  EXPECT_EQ(compare("juese_xuetiao_di05", "juese_xuetiao_di04"), 0);
  EXPECT_EQ(compare("quality_icon_3", "quality_icon_4"), 0);
  const auto image = SceneNode::Make("Part", Window("PetPanelView"))->Add<Image>();
  // The first name leads to a sign and the second to none, so just the second leaves a note that
  // nobody could read the picture.
  for (const auto& [sprite, lacks] : {std::pair{"icon_pilao", 0}, {"icon_zzyx", 1}}) {
    image->SetSprite(Picture(sprite));
    Theme::Dress(*image);
    EXPECT_EQ(engine::Lacks::Take().size(), lacks) << sprite;
  }
}

// The effect starts far off and 200 times enlarged, as a figure for a camera in space. After a few
// frames it must lie exactly on the button with the button's size and a scale of 1, because its
// rim is drawn on the canvas.
TEST_F(ThemeTest, AnEffectRimsItsBearerAsLongAsItPlays) {
  const auto button = SceneNode::Make("Button", Window("PetPanelView"));
  button->NeedRect().SetSize({80, 40});
  button->Add<Button>();
  button->Add<Surface>();
  const auto place = SceneNode::Make("EffectRoot", button), effect = SceneNode::Make("Effect", place);
  effect->Add<engine::Particles>();
  const auto figure = effect->Add<engine::Renderer>();
  const auto glimmer = effect->Add<Glimmer>();
  effect->Transform().SetLocalPosition({-95, 96, 0});
  effect->Transform().SetLocalScale(Vector3::One * 200);
  engine_.Run(0.2f);
  EXPECT_EQ(effect->Rect()->Size(), (Vector2{80, 40}));
  EXPECT_EQ(effect->Transform().Position(), button->Transform().Position());
  EXPECT_EQ(effect->Transform().LocalScale(), Vector3::One);
  EXPECT_EQ(Theme::Dress(*glimmer).plates.size(), 1);
  EXPECT_FALSE(figure->IsEnabled()) << "the scene's camera would see it as well";
  // After 1.2 seconds in all the effect has played out, and the rim must go with it.
  engine_.Run(1);
  EXPECT_TRUE(Theme::Dress(*glimmer).plates.empty());

  // Here the place of the effect has no extent, so the size cannot come from it and has to be
  // taken from the button further up.
  const auto point = SceneNode::Make("EffectRoot", button);
  point->Rect()->SetSizeDelta({});
  const auto rim = SceneNode::Make("Effect", point)->Add<Glimmer>();
  engine_.Run(0.2f);
  EXPECT_EQ(rim->Box().Size(), (Vector2{80, 40})) << "a point in its middle";
}

}  // namespace G
