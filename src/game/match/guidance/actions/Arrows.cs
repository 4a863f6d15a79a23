using vrk.core.ids;
using vrk.core.match;
using vrk.core.match.messages;

namespace vantrel.match.guidance.actions;

/// <summary>Says something, and points at what it is about, until <see cref="HideArrow"/>.</summary>
public abstract class ArrowAction : ClientAction
{
    /// <summary>At most one.</summary>
    [JsonName("entityIDs")]
    public EntityID[] EntityIDs { get; set; } = [];

    [JsonName("handle")]
    public ArrowID? Handle { get; set; }

    /// <summary>Names a place that is no card, such as "EndTurnButton". With a card it can be "ShowArrowWhileDragging".</summary>
    [JsonName("additionalParams")]
    public string AdditionalParams { get; set; } = "";

    [JsonName("label")]
    public LocalizableText? Label { get; set; }

    /// <summary>How long the player has before it shows.</summary>
    [JsonName("waitMilliseconds")]
    public long WaitMilliseconds { get; set; }

    /// <summary>"Image" names the picture of who speaks, "VO" a sound, "Position" the side of the board, and "Aim" what to aim the card at.</summary>
    [JsonName("kwargs")]
    public Dictionary<string, string> Kwargs { get; set; } = [];
}

public sealed class ShowArrow : ArrowAction
{
    public override bool IsShown => true;
}

/// <summary>The match waits until the player has pressed something.</summary>
public sealed class ShowArrowUntilInput : ArrowAction
{
    public override bool IsShown => true;

    /// <inheritdoc cref="ArrowAction.AdditionalParams"/>
    [JsonName("additionalHighlight")]
    public string AdditionalHighlight { get => AdditionalParams; set => AdditionalParams = value; }
}

/// <summary>Only while a unit attacks.</summary>
public sealed class ShowArrowWhileAttacking : ArrowAction;

/// <summary>Only while a unit doesn't attack.</summary>
public sealed class ShowArrowWhileNotAttacking : ArrowAction;

/// <summary>Points at the big button while somebody blocks.</summary>
public sealed class ShowArrowWhileBlockerDeclared : ArrowAction;

/// <summary>Points at the big button whenever nothing is left but to press it.</summary>
public sealed class ShowArrowOnEndTurnAlways : ArrowAction;

/// <summary>An arrow with this handle never comes again.</summary>
public sealed class HideArrow : ClientAction
{
    [JsonName("handle")]
    public ArrowID? Handle { get; set; }

    public override bool IsShown => true;
}
