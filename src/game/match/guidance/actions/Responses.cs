using vrk.core.ids;
using vrk.core.match.messages;

namespace vantrel.match.guidance.actions;

/// <summary>From now on something happens each time that the player does a certain thing.</summary>
public sealed class InstallEventResponse : ClientAction
{
    [JsonName("eventResponse")]
    public ClientEventResponse? EventResponse { get; set; }
}

/// <summary>Ends what <see cref="InstallEventResponse"/> has begun.</summary>
public sealed class UninstallEventResponse : ClientAction
{
    [JsonName("handle")]
    public ClientEventResponseID? Handle { get; set; }
}

/// <summary>The player can't do what they were about to do. Only in a response.</summary>
public sealed class NopBlock : ClientAction;

/// <summary>Says for a moment why something isn't possible.</summary>
public sealed class FailFeedback : ClientAction
{
    [JsonName("text")]
    public LocalizableText? Text { get; set; }
}

/// <summary>Goes on only once the player has pressed something.</summary>
public sealed class WaitForMouse : ClientAction;

/// <summary>Passes for the player.</summary>
public sealed class AutoEndTurn : ClientAction;
