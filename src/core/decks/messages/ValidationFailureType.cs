/*
 * Numbers the kinds of rule that a DeckValidationDetail can report. Each value is written out, so
 * moving an entry doesn't change it. A detail without a failure type reads as the entry for 0,
 * AtLeastXWithAttribute.
 */
namespace vrk.core.decks.messages;

/// <summary>Which kind of rule a deck breaks.</summary>
public enum ValidationFailureType
{
    AtLeastXWithAttribute = 0,
    MaxXWithAttribute = 1,
    DeckContainsBannedCards = 2,
    BoolRestriction = 3,
    DeckAttributeQuery = 4,
    ExactArchetypesMatchingQuery = 5,
    ExactlyXWithAttribute = 6,
    ExactSize = 7,
    MutuallyExclusiveCards = 8,
    MaxDuplicates = 9,
    MaximumNotRatio = 10,
    MaxMatches = 11,
    MaxUniqueAttributeValues = 12,
    MaxSize = 13,
    MinimumNotRatio = 14,
    MinimumRatio = 15,
    MinSize = 16,
    MustContain = 17,
    MustNotContain = 18,
    UnownedCards = 19,
    MustContainThatsNot = 20,
}
