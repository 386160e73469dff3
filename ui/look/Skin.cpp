/*
 * Turns two resource files of named rows into skins, and finds the skin for a plate or a picture
 * by name. The plates are read first, as rows of both files refer to them. Such references become
 * pointers into the map of plates, so a skin holds only as long as the book does. A picture's name
 * is tried as it is, then in more general forms, and the answer is kept for the next call.
 */
#include "ui/look/Skin.h"

#include "engine/Engine.h"
#include "engine/assets/Assets.h"
#include "engine/core/EnumNames.h"
#include "engine/core/Json.h"
#include "engine/draw/Figure.h"
#include "ui/look/Palette.h"

namespace G {

// The words that "shape" may have in a row; a new shape needs its entry here before a row can name
// it.
constexpr auto EnumTable(Skin::Shape) {
  using enum Skin::Shape;
  return std::to_array<engine::EnumEntry<Skin::Shape>>({{Plate, "Plate"},
                                                        {Behind, "Behind"},
                                                        {Cell, "Cell"},
                                                        {Button, "Button"},
                                                        {Disc, "Disc"},
                                                        {Entry, "Entry"},
                                                        {Box, "Box"},
                                                        {Dot, "Dot"},
                                                        {List, "List"},
                                                        {Quality, "Quality"},
                                                        {Word, "Word"},
                                                        {Sticker, "Sticker"},
                                                        {Ball, "Ball"},
                                                        {Border, "Border"},
                                                        {Glow, "Glow"}});
}

// The rows of a file by their names. Each is the name of a plate, or says how it differs from the one that it is like.
class SkinRows {
 public:
  explicit SkinRows(std::string_view file, const SkinRows* plates = nullptr) : plates_(plates ? plates : this) {
    const auto text = engine::Assets::ResourceText(file);
    // Without the file there are no rows, and every search gives null.
    if (!text) return;
    for (const auto& [name, row] : engine::Json::Parse(*text, file).Members()) rows_.emplace(name, Read(row));
  }

  const Skin* Find(std::string_view name) const {
    const auto row = rows_.find(name);
    return row == rows_.end() ? nullptr : &row->second;
  }

 private:
  Skin Read(const engine::Json& row) const {
    // While the plates themselves are read, this searches the map that is still being filled: a
    // plate can only refer to one that was read before it, and not to itself. A name not found
    // stops the reading with a fault.
    const auto plate = [&](const engine::Json& name) {
      const Skin* known = plates_->Find(name.Text());
      if (!known) throw engine::Fault(engine::Fault::Kind::Format, "no plate " + name.Text());
      return known;
    };
    if (row.kind() == engine::Json::Kind::Text) return *plate(row);
    const auto at = [&](const char* key, auto act) {
      if (const engine::Json* value = row.Find(key)) act(*value);
    };
    Skin skin;
    // Must come before all other keys, as it replaces the whole skin, the pointers to other states
    // included. What follows then changes single values.
    at("like", [&](const auto& value) { skin = *plate(value); });
    at("shape", [&](const auto& value) { skin.shape = engine::EnumValue<Skin::Shape>(value.Text()).value(); });
    for (const auto& [key, color] : {std::pair{"fill", &skin.fill}, {"edge", &skin.edge}, {"ink", &skin.ink}}) {
      at(key, [&, to = color](const auto& value) {
        const auto known = palette::Named(value.Text());
        *to = known ? *known : engine::ColorOfText(value.Text());
      });
    }
    // After "fill", whose colour brings an alpha of its own and would undo this one.
    at("alpha", [&](const auto& value) { value.Read(skin.fill.a); });
    at("width", [&](const auto& value) { value.Read(skin.width); });
    at("radius", [&](const auto& value) { value.Read(skin.radius); });
    at("sign", [&](const auto& value) { value.Read(skin.sign); });
    at("size", [&](const auto& value) { value.Read(skin.size); });
    at("corner", [&](const auto& value) { value.Read(skin.corner); });
    // These point to the shared plate and copy nothing, which works because a std::map doesn't
    // move its entries when others are added.
    at("on", [&](const auto& value) { skin.on = plate(value); });
    at("off", [&](const auto& value) { skin.off = plate(value); });
    at("scene", [&](const auto& value) { skin.scene = plate(value); });
    at("dark", [&](const auto& value) { skin.dark = plate(value); });
    return skin;
  }

  const SkinRows* plates_;
  std::map<std::string, Skin, std::less<>> rows_;
};

struct SkinBook {
  // The order matters: the sprites look up plates while they are being built.
  SkinRows plates{"Look/Plates"}, sprites{"Look/Sprites", &plates};
  std::map<std::string, const Skin*, std::less<>> known;  // by the whole name of a picture

  static SkinBook& Get() {
    static engine::EngineStatic<SkinBook> book;
    return *book;
  }
};

const Skin* Skin::Named(std::string_view plate) { return SkinBook::Get().plates.Find(plate); }

// Pictures that only numbers tell apart share a row with "#" in their place.
const Skin* Skin::OfSprite(std::string_view sprite) {
  constexpr std::string_view kDigits = "0123456789";
  SkinBook& book = SkinBook::Get();
  const auto known = book.known.find(sprite);
  if (known != book.known.end()) return known->second;
  std::string name(sprite);
  const Skin* skin = book.sprites.Find(name);
  // Replaces one run of digits after another, from the left, until a row fits: "a_12_3" is tried
  // as such, then as "a_#_3", then as "a_#_#", but not as "a_12_#". For a run at the end the
  // length comes out too large, and replace stops at the end of the name.
  for (auto at = name.find_first_of(kDigits); !skin && at != name.npos; at = name.find_first_of(kDigits, at)) {
    name.replace(at, name.find_first_not_of(kDigits, at) - at, "#");
    skin = book.sprites.Find(name);
  }
  // Null is kept too, so a picture without a row is searched for once.
  return book.known.emplace(sprite, skin).first->second;
}

}  // namespace G
