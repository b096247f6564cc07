#pragma once

#include "engine/animation/SkeletonData.h"

namespace pugi {
class xml_node;
}

// Reads a figure's file, after the files that the figure is based on.
class SkeletonReader {
public:
    Shared<const SkeletonData> Read(const std::string& path);

private:
    bool ReadInto(SkeletonData& data, const std::string& path);
    void ReadBone(SkeletonData& data, const pugi::xml_node& node);
    void ReadSlot(SkeletonData& data, const pugi::xml_node& node);
    void ReadParts(SkeletonData& data, const std::string& path);
    void ReadPart(SkeletonData& data, const std::string& file, std::string_view name);
    void ReadAnimation(SkeletonData& data, const pugi::xml_node& node);
    void ReadBoneTracks(SkeletonAnimation& animation, int bone, const pugi::xml_node& node);
    void ReadSlotTracks(SkeletonAnimation& animation, int slot, const pugi::xml_node& node);

    template <typename T>
    void ReadTrack(std::vector<SkeletonAnimation::Track<T>>& tracks, int target, const pugi::xml_node& node,
                   const char* attribute);

    int FindBone(const SkeletonData& data, std::string_view name) const;
    int FindSlot(const SkeletonData& data, std::string_view name) const;
    void Complain(std::string_view what) const;

    std::vector<std::string> _files;  // files being read, the innermost last
};
