namespace vantrel.cards;

/// <summary>What the server suggests to do with something that can be selected.</summary>
[TextKey("vantrel.enums.MatchHint")]
public enum MatchHint
{
    NONE = 0,
    Select = 1,
    Unselect = 2,
}
