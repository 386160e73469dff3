/*
 * Lays out marked-up text in a TextPic and checks it from three sides: the events that clicks
 * raise, the images placed for quad tags, and the mesh after modifiers have changed it. The last
 * test adds a TextHref, raises link strings by hand and reads the notes that a registered Listener
 * hears. Expected numbers follow from characters of fixed size, so they can be worked out from the
 * strings. The fixture holds one text and one log of clicks for each test.
 */
#include "config/records/NewItemPo.h"
#include "engine/canvas/EventSystem.h"
#include "engine/canvas/UiRect.h"
#include "engine/widgets/Image.h"
#include "features/circle/CircleNotes.h"
#include "features/friends/FriendNotes.h"
#include "features/items/ItemNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "framework/EmberFacade.h"
#include "hud/HudNotes.h"
#include "tests/EngineTest.h"
#include "tests/GiveTables.h"
#include "ui/OwnNotes.h"
#include "ui/richtext/TextHref.h"
#include "ui/richtext/TextMeshModifiers.h"
#include "ui/richtext/TextPic.h"
#include "util/Format.h"

namespace G::richtext_test {

// Characters are 10 wide and 20 high, from the top left corner of a box of 100 × 100.
class RichTextTest : public EngineTest {
 protected:
  // The pivot at the top left puts the origin there, so clicks further down have a negative y.
  // Both events write into the same string, which shows their order as well as which of the two
  // was raised.
  RichTextTest() {
    text = SceneNode::Make("Text")->Add<TextPic>();
    text->Box().SetPivot({0, 1});
    text->SetFontSize(20);
    text->onHrefClick.Add([this](const std::string& name) { clicked += name + " "; });
    text->onTextClickEvent.Add([this] { clicked += "text "; });
  }
  void Click(float x, float y) {
    engine::PointerData finger;
    finger.position = {x, y};
    engine::EventSystem::Raise(RefTo(&text->Node()), PointerKind::Click, finger);
  }
  // Gives each image as width x height @ anchored x, with a space after it, so a single comparison
  // covers number, order, size and place.
  std::string Pictures() {
    std::string shown;
    for (const auto& image : text->Node().AllBelow<Image>()) {
      shown += Format("{0}x{1}@{2} ", image->Box().Width(), image->Box().Height(), image->Box().Anchored().x);
    }
    return shown;
  }

  Ref<TextPic> text;
  std::string clicked;
};

TEST_F(RichTextTest, TellsWhichLinkWasClicked) {
  // Without tags this is 14 characters, so 140 wide. The first ten, "hi Li, of ", fill the box of
  // 100, and "Emei" goes to the second line, between y -20 and -40. There it covers x 0 to 40, so
  // the click at 60 hits no link and counts as one on the text.
  text->SetText("hi <href=4.1.0.0.0>Li</href>, <href=4.2.0.0.0>of Emei</href>");
  EXPECT_EQ(text->GetOutputText(), "hi Li, of Emei");
  EXPECT_EQ(text->PreferredWidth(), 140);
  Click(5, -10);
  Click(35, -10);
  Click(75, -10);  // "of"
  Click(5, -35);   // "Emei", which stands on the next line
  Click(60, -35);
  EXPECT_EQ(clicked, "text 4.1.0.0.0 4.2.0.0.0 4.2.0.0.0 text ");

  clicked.clear();
  // Wide characters take 20 each: the first covers 0 to 20, the second 20 to 40. The click at 35
  // therefore hits the link through the colour tag nested in it, and the one at 45 falls on the
  // character behind the link.
  text->SetText("<href=1>一<color=#ff0000>二</color></href>三");
  Click(35, -10);
  Click(45, -10);
  // A name with a space in it makes no link, so a click at the start of this text is reported as
  // one on the text.
  text->SetText("<href=a b>no</href> <href=c>link");
  Click(5, -10);
  EXPECT_EQ(clicked, "1 text text ");
}

TEST_F(RichTextTest, ShowsPicturesBetweenTheCharacters) {
  // An image that already hangs below the text is taken into use for the first picture. That is
  // why two pictures lead to two children in all, not three.
  const auto own = SceneNode::Make("Picture", RefTo(&text->Node()))->Add<Image>();
  const std::string picture = "<quad name=@main_ui@Small x=25 y=22 width=1/>";
  text->SetText("ab" + picture + picture);
  engine_.Step();
  // "ab" is 20 wide and each picture moves the text on by 20. The x is the middle of a picture 25
  // wide: 20 + 12.5 = 32.5, then 40 + 12.5 = 52.5.
  EXPECT_EQ(Pictures(), "25x22@32.5 25x22@52.5 ");
  EXPECT_FALSE(own->catchesTouches) << "the text takes them";
  // After one good tag come four broken ones: no leading @, a percent sign in x, empty names
  // between the @ signs, and no y or width. Just the first may give a picture, at 0 + 12.5.
  text->SetText(picture +
                "<quad name=a@b x=25 y=22 width=1/><quad name=@a@b x=25% y=22 width=1/><quad name=@@ x=2 y=2 "
                "width=1/><quad name=@a@b x=25/>");
  engine_.Step();
  EXPECT_EQ(Pictures(), "25x22@12.5 ") << "what lacks a part is no picture";
  EXPECT_EQ(text->Node().ChildCount(), 2) << "kept for the next text";
}

TEST_F(RichTextTest, AGradientRunsFromTopToBottom) {
  const auto gradient = text->Node().Add<Gradient>();
  gradient->topColor = {1, 0, 0, 0.5f};
  gradient->bottomColor = {0, 0, 1, 1};
  text->SetText("a");
  // Vertex 0 is a corner at the top of the character and vertex 2 one at the bottom. The top
  // colour has an alpha of 0.5, so the comparison covers alpha too.
  EXPECT_EQ(text->Mesh().vertices.at(0).color, gradient->topColor);
  EXPECT_EQ(text->Mesh().vertices.at(2).color, gradient->bottomColor);
}

TEST_F(RichTextTest, ModifiersRecolourAndSpreadCharacters) {
  text->SetText("abc");
  // Black text shows that TextGradient replaces the colour: multiplied with black, the white at
  // the top would stay black.
  text->SetColor(Color::Black);
  const auto space = text->Node().Add<TextSpace>();
  space->_textSpacing = 5;
  // Each character has four vertices, so vertex 8 is the first of "c". Two characters and two gaps
  // lie before it: 2 * 10 + 2 * 5 = 30.
  EXPECT_EQ(text->Mesh().vertices[8].position.x, 30);
  Destroy(space);

  const auto gradient = text->Node().Add<TextGradient>();
  EXPECT_EQ(text->Mesh().vertices[0].color, Color::White) << "the top";
  EXPECT_EQ(text->Mesh().vertices[2].color, Color::Black) << "the bottom";
  // With a middle row each character has 6 vertices and 12 indices, which makes 18 and 36 for
  // three. Vertex 2 moves from the bottom to the middle of the edge. The mesh has to be marked
  // dirty, as setting the field alone does not ask for a new one.
  gradient->isMid = true;
  text->SetVerticesDirty();
  EXPECT_EQ(text->Mesh().vertices.size(), 18);
  EXPECT_EQ(text->Mesh().indices.size(), 36);
  EXPECT_EQ(text->Mesh().vertices[2].color, Color::White) << "the middle of the right edge";
}

// Writes down what links send.
struct Listener : Mediator {
  Listener() : Mediator("Listener") {
    for (const auto name : std::initializer_list<std::string_view>{
             NotificationConstant::SHOW_GET_WAY_VIEW, NotificationConstant::MAIN_UI_CHAT_SHOW,
             NotificationConstant::ELFVIEW_OPEN, NotificationConstant::ELFVIEW_OPENPIC,
             NotificationConstant::RED_ENVELOPE_UI_OPEN, NotificationConstant::ROLE_OPERATION_VIEW_SHOW}) {
      Listen(name, &Listener::Hear);
    }
  }
  // Keeps just the latest note: its name, then the number if the body is an int, or the first
  // number if it is a list of ints. A list must not be empty, since at(0) would throw. Other
  // bodies leave the name alone.
  void Hear(const Note& note) {
    heard = note.name;
    if (const auto number = note.body.Try<int>()) heard += " " + std::to_string(*number);
    if (const auto numbers = note.body.Try<List<int>>()) heard += " " + std::to_string(numbers->at(0));
  }
  std::string heard;
};

TEST_F(RichTextTest, LinksDoWhatTheyStandFor) {
  GiveTable<NewItemPo>("[101, 1]");
  RoleInfoProxy role;
  role.roleBaseInfo->roleid = 7;
  EmberFacade::RegisterProxy(role);
  Listener listener;
  EmberFacade::RegisterMediator(listener);
  const auto href = text->Node().Add<TextHref>();
  // The first field picks the action and the second is its argument. An empty expectation means
  // that none of the six notes of Listener was sent: item 102 is not in the table, "x" is no
  // number, and "1.101" has too few fields although item 101 exists.
  const std::pair<const char*, const char*> links[] = {
      {"1.101.0.0.0", "SHOW_GET_WAY_VIEW 101"},
      {"5.horse.0.0.0", "ELFVIEW_OPEN"},
      {"8.map.north.0.0", "ELFVIEW_OPENPIC"},
      {"11.1.0.0.0", "RED_ENVELOPE_UI_OPEN 1"},
      {"12.8.0.0.0", "ROLE_OPERATION_VIEW_SHOW 8"},
      {"12.7.0.0.0", ""},  // the player's own role
      {"1.102.0.0.0", ""},
      {"1.x.0.0.0", ""},
      {"1.101", ""},
      {"10.5.1.2.0", ""},
      {"9.0.0.0.0", ""},
      {"", ""},
  };
  for (const auto& [link, sent] : links) {
    // Cleared for each link, or a link that sends nothing would seem to repeat the note before it.
    listener.heard.clear();
    text->onHrefClick.Raise(link);
    EXPECT_EQ(listener.heard, sent) << link;
  }
  // The number in the note comes from source: no field of this link is 2.
  href->source = 2;
  text->onHrefClick.Raise("3.5.0.1.100.0");
  EXPECT_EQ(listener.heard, "MAIN_UI_CHAT_SHOW 2");
  // The facade refers to the local listener, so it has to be taken out before the test returns.
  EmberFacade::RemoveMediator("Listener");
  EmberFacade::RemoveProxy("RoleInfoProxy");
}

}  // namespace G::richtext_test
