/*
 * Turns saved sticker arrangements into bytes and back through one generic writer and one reader.
 * For each struct a function ties its fields into a tuple, and both directions walk that tuple, so
 * they cannot fall out of step. Stickers nest: each is written to bytes of its own, which go into
 * the outer bytes as a block.
 */
#include "features/appearance/photo/PhotoTemplate.h"

#include "features/appearance/photo/Bfs.h"

namespace G::Data {
namespace {

using Sticker = PtPhotoDecorateTemplate;

// The fields in the order of their bytes, for both directions.
auto StickerFields(auto& s) {
  // The order is the saved format: moving a field, or adding one between others, makes older bytes
  // read wrongly. `s` is const for writing and not for reading; the tuple holds references either
  // way.
  return std::tie(s.ID, s.PicName, s.PosX, s.PosY, s.PosZ, s.MirrorX, s.QuaternionX, s.QuaternionY, s.QuaternionZ,
                  s.QuaternionW, s.TargetW, s.TargetH, s.Txt, s.TxtScale);
}
auto TemplateFields(auto& t) { return std::tie(t.TemplateName, t.TemplatePic, t.IsStatic, t.FilterType, t.list); }

void Put(Bfs& to, bool value) { to.WriteBool(value); }
void Put(Bfs& to, int value) { to.WriteInt32(value); }
void Put(Bfs& to, float value) { to.WriteFloat(value); }
void Put(Bfs& to, const std::string& text) { to.WriteString(text); }
void Put(Bfs& to, const std::vector<Sticker>& stickers) {
  to.WriteInt32(static_cast<int>(stickers.size()));
  for (const Sticker& sticker : stickers) to.WriteBytes(Sticker::Write(sticker));
}

void Take(Bfs& from, bool& value) { value = from.ReadBool(); }
void Take(Bfs& from, int& value) { value = from.ReadInt32(); }
void Take(Bfs& from, float& value) { value = from.ReadFloat(); }
void Take(Bfs& from, std::string& text) { text = from.ReadString(); }
void Take(Bfs& from, std::vector<Sticker>& stickers) {
  const int count = from.ReadInt32();
  if (count < 0) throw Fault(Fault::Kind::Range, "negative count of stickers");
  // A count of 0 leaves a list that is there but empty, which is not the same as an absent one.
  for (int i = 0; i < count; ++i) stickers.push_back(Sticker::Read(from.ReadBytes()));
}

std::string WriteFields(const auto& fields) {
  Bfs to;
  // A field holding 5 becomes a true byte and then the 5; an empty one is a single false byte.
  const auto write = [&to](const auto& field) {
    to.WriteBool(field.has_value());
    if (field) Put(to, *field);
  };
  std::apply([&](const auto&... field) { (write(field), ...); }, fields);
  return to.source();
}

void ReadFields(std::string_view bytes, const auto& fields) {
  Bfs from;
  from.SetSource(bytes);
  // `emplace` makes a default value in place for `Take` to fill. A false byte leaves the field as
  // it is in the caller's fresh struct: empty.
  const auto read = [&from](auto& field) {
    if (from.ReadBool()) Take(from, field.emplace());
  };
  std::apply([&](auto&... field) { (read(field), ...); }, fields);
}

}  // namespace

std::string PtPhotoDecorateTemplate::Write(const PtPhotoDecorateTemplate& sticker) {
  return WriteFields(StickerFields(sticker));
}

PtPhotoDecorateTemplate PtPhotoDecorateTemplate::Read(std::string_view bytes) {
  PtPhotoDecorateTemplate sticker;
  ReadFields(bytes, StickerFields(sticker));
  return sticker;
}

std::string PtPhotoDecorateTemplateList::Write(const PtPhotoDecorateTemplateList& whole) {
  return WriteFields(TemplateFields(whole));
}

PtPhotoDecorateTemplateList PtPhotoDecorateTemplateList::Read(std::string_view bytes) {
  PtPhotoDecorateTemplateList whole;
  ReadFields(bytes, TemplateFields(whole));
  return whole;
}

}  // namespace G::Data
