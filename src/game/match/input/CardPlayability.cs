namespace vantrel.match.input;

/// <summary>Whether the player can begin the open choice with a card, and whether it has to be aimed at something then.</summary>
public enum CardPlayability
{
    Unplayable = 0,
    PlayableWithTargets = 1,
    PlayableWithoutTargets = 2,
}
