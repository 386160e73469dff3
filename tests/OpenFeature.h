#pragma once

// Opens features beside those that are open, as the server's list at a login does: without a pop-up or a guide.
void OpenFeature(int feature);
void OpenFeatures(const std::vector<int>& features);
void OpenAllFeatures();
