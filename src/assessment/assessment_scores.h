#pragma once

#include <array>
#include <string>

#include "records/tarvel_component.h"

struct AssessmentRecord;

/// What an assessment measures, in the order of its scores, meters and sliders.
inline constexpr std::array ASSESSED_COMPONENTS = {TarvelComponent::Attention, TarvelComponent::Memory,
                                                   TarvelComponent::SpatialSkills, TarvelComponent::DecisionMaking};

/// From 0 to 100 each.
using AssessmentScores = std::array<int, ASSESSED_COMPONENTS.size()>;

/// An adult's come from the questions' scores, a child's from the component lists.
AssessmentScores ScoresOf(const AssessmentRecord& record);

/// The word of the programme family that trains the weakest component; of equally weak ones the first.
std::string RecommendedFamily(const AssessmentScores& scores);
