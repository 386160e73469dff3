/*
 * Shows a text with clickable links and inline pictures. When the source text changes,
 * SetVerticesDirty strips the link tags into the shown text and notes where each link lies, then
 * finds picture tags in that result and prepares images for them. Once the characters are laid
 * out, OnPopulateMesh moves the images to their placeholders and measures the links' boxes, which
 * PointerEvent tests clicks against. Links and pictures are placed by 16-bit units, because the
 * mesh has four corners for each of them.
 */
#include "ui/richtext/TextPic.h"

#include "config/helpers/StringUtil.h"
#include "engine/assets/Sprite.h"
#include "engine/canvas/UiRect.h"
#include "engine/widgets/Image.h"
#include "features/chat/ChatProxy.h"
#include "framework/EmberFacade.h"
#include "ui/images/SpriteManager.h"
#include "ui/richtext/DynamicEmotionAnimView.h"
#include "util/Markup.h"
#include "util/Text.h"
#include "util/Utf16.h"

namespace G {

void TextPic::SetVerticesDirty() {
  if (source_ != GetText()) {
    source_ = GetText();
    ReadLinks();
    // Needs the text that ReadLinks has just written, as its positions are those of the shown
    // text.
    ReadPictures();
  }
  Text::SetVerticesDirty();
}

void TextPic::ReadLinks() {
  m_OutputText.clear();
  m_HrefInfos.clear();
  const std::string_view text = source_;
  int length = 0, at = 0;
  const auto show = [&](std::string_view part) {
    m_OutputText += part;
    length += u16::Length(part);
  };
  while (const auto link = Markup::Find(text, TagKind::Link, at)) {
    show(text.substr(static_cast<std::size_t>(at), static_cast<std::size_t>(link->from - at)));
    // For Hi, a space and a link labelled Li, the link covers 3 up to but not including 5; at
    // counts bytes of the source, length counts units of the shown text.
    const int from = length;
    show(link->parts[1]);
    m_HrefInfos.push_back({from, length, std::string(link->parts[0]), {}});
    at = link->to;
  }
  show(text.substr(static_cast<std::size_t>(at)));
}

void TextPic::ReadPictures() {
  constexpr float kLargest = 100;    // a big emotion
  constexpr std::size_t kMost = 50;  // as many as a typed line holds
  pictures_.clear();
  const std::string_view text = m_OutputText;
  int length = 0, counted = 0, at = 0;
  while (pictures_.size() < kMost) {
    const auto tag = Markup::Find(text, TagKind::Emotion, at);
    if (!tag) break;
    at = tag->to;
    const auto width = text::TryFloat(tag->parts[1]), height = text::TryFloat(tag->parts[2]);
    const auto name = StringUtil::Split(tag->parts[0], '@');
    // What lacks a size or a part of its name is no picture.
    if (!width || !height || (name.size() > 1 && (name.size() < 3 || name[1].empty() || name[2].empty()))) continue;
    // The picture tags stay in the shown text and count: a picture after one letter gets character
    // 1, and the next one lies behind the whole tag. Skipped tags are counted with the next valid
    // one.
    length +=
        u16::Length(text.substr(static_cast<std::size_t>(counted), static_cast<std::size_t>(tag->from - counted)));
    counted = tag->from;
    const auto image = PictureAt(pictures_.size());
    image->Box().SetSizeDelta({std::min(*width, kLargest), std::min(*height, kLargest)});
    ShowPicture(image, name);
    pictures_.push_back({length, image});
  }
  for (std::size_t i = pictures_.size(); i < m_ImagesPool.size(); ++i) {
    if (m_ImagesPool[i]) m_ImagesPool[i]->Node().SetActive(false);
  }
}

Ref<Image> TextPic::PictureAt(std::size_t i) {
  std::erase_if(m_ImagesPool, [](const auto& image) { return !image; });
  if (m_ImagesPool.empty()) m_ImagesPool = Node().AllBelow<Image>(true);
  if (i == m_ImagesPool.size()) {
    const auto node = SceneNode::Make("Image", RefTo(&Node()));
    node->SetLayer(Node().Layer());
    m_ImagesPool.push_back(node->Add<Image>());
  }
  m_ImagesPool[i]->catchesTouches = false;
  m_ImagesPool[i]->Node().SetActive(true);
  return m_ImagesPool[i];
}

// "@atlas@sprite", or the name of an emotion that moves.
void TextPic::ShowPicture(const Ref<Image>& image, const std::vector<std::string>& name) {
  if (name.size() > 1) {
    // A reused image may still carry an animation, which would replace the still sprite at its
    // next step.
    Destroy(image->Node().Get<DynamicEmotionAnimView>());
    ShowSprite(image, name[1], name[2]);
    return;
  }
  // Blanked first, because an emotion without frames leaves the image as it is.
  image->SetSprite({});
  image->SetEnabled(false);
  const auto chat = EmberFacade::Proxy<ChatProxy>();
  if (chat) image->Node().GetOrAdd<DynamicEmotionAnimView>()->setSprite(chat->getListSprite(name[0]));
}

void TextPic::OnPopulateMesh(UiMesh& toFill) {
  Text::OnPopulateMesh(toFill);
  auto& corners = toFill.vertices;
  for (const auto& [character, image] : pictures_) {
    const auto first = static_cast<std::size_t>(character) * 4;
    if (!image || first + 3 >= corners.size()) continue;
    const Vector2 bottomLeft = corners[first + 3].position;
    image->Box().SetAnchored(bottomLeft + image->Box().Size() / 2 - Vector2{0, 4});
    // Collapses the placeholder's first character to a point, so nothing of it is drawn beneath
    // the picture.
    for (std::size_t i = first + 1; i < first + 4; ++i) corners[i].position = corners[first].position;
  }
  for (HrefInfo& link : m_HrefInfos) Frame(link, toFill);
}

// One box for each line: a character left of the last one, or below it, begins a new line.
void TextPic::Frame(HrefInfo& link, const UiMesh& mesh) {
  link.boxes.clear();
  const int characters = static_cast<int>(mesh.vertices.size() / 4);
  for (int i = link.from; i < std::min(link.to, characters); ++i) {
    const auto corner = static_cast<std::size_t>(i) * 4;
    const Vector2 topLeft = mesh.vertices[corner].position, bottomRight = mesh.vertices[corner + 2].position;
    if (link.boxes.empty() || topLeft.x < link.boxes.back().x || topLeft.y < link.boxes.back().y) {
      link.boxes.push_back({topLeft.x, topLeft.y, 0, 0});
    }
    Rect& box = link.boxes.back();
    // The top is kept before y drops: a character from 20 down to 0 turns the flat box at 20 into
    // one with y 0 and height 20.
    const float top = std::max(box.Max().y, topLeft.y);
    box.width = std::max(box.width, bottomRight.x - box.x);
    box.y = std::min(box.y, bottomRight.y);
    box.height = top - box.y;
  }
}

bool TextPic::PointerEvent(PointerKind kind, PointerData& data) {
  if (kind != PointerKind::Click) return false;
  Mesh();  // a text that has just changed has no boxes yet
  const auto point = Box().ToLocal(data.position, data.camera.Get());
  const auto hit = std::ranges::find_if(m_HrefInfos, [&](const HrefInfo& link) {
    // A position that can't be converted hits no link and counts as a click beside them.
    return point && std::ranges::any_of(link.boxes, [&](const Rect& box) { return box.Contains(*point); });
  });
  if (hit == m_HrefInfos.end()) {
    onTextClickEvent.Raise();
  } else {
    onHrefClick.Raise(std::string(hit->name));  // a copy: the listener may change the text
  }
  return true;
}

}  // namespace G
