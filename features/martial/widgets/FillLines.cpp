/*
 * Repeats one text line as rows; the line's own node is the pattern, so each row has a Text to
 * write to.
 */
#include "features/martial/widgets/FillLines.h"

#include "ui/Widgets.h"

namespace G {

void FillLines(const Ref<SceneNode>& parent, const Ref<Text>& line, const std::vector<std::string>& texts, int skip) {
  const auto write = [&](SceneNode& row, int i) { row.Get<Text>()->SetText(texts.at(i)); };
  FillRows(parent, RefTo(&line->Node()), std::ssize(texts), write, skip);
}

}  // namespace G
