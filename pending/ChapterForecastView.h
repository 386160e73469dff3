#pragma once

namespace G {

class ChapterForecastView {
 public:
  static void ShowChapterForecastView(int /*noticeID*/, int /*taskID*/) {}
};

}  // namespace G
