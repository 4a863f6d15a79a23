namespace vantrel.match.hud;

/// <summary>What a press of the big button would mean.</summary>
public enum ButtonColor
{
    /// <summary>It is the one thing to do.</summary>
    Green = 0,

    /// <summary>It is allowed, but there is something left to do.</summary>
    Yellow = 1,

    /// <summary>Nothing, or nothing yet.</summary>
    Grey = 2,

    /// <summary>The player's units block those who taunt.</summary>
    TauntSelectable = 3,

    /// <summary>Those who taunt have to be blocked first.</summary>
    TauntUnselectable = 4,
}
