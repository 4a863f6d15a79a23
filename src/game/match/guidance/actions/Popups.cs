using vrk.core.match;
using vrk.core.match.messages;

namespace vantrel.match.guidance.actions;

/// <summary>Somebody says something that the player reads before the match goes on.</summary>
public sealed class ShowVantrelPopup : ClientAction
{
    [JsonName("text")]
    public LocalizableText? Text { get; set; }

    /// <summary>The name of a height; empty for the usual one.</summary>
    [JsonName("location")]
    public string? Location { get; set; }

    /// <summary>What else is pointed out meanwhile.</summary>
    [JsonName("additionalHighlights")]
    public string? AdditionalHighlights { get; set; }

    /// <summary>In seconds.</summary>
    [JsonName("delay")]
    public float Delay { get; set; }

    /// <summary>"Image" names the picture of who speaks, and "VO" a sound.</summary>
    [JsonName("kwargs")]
    public Dictionary<string, string> Kwargs { get; set; } = [];

    public override bool IsShown => true;
}

/// <summary>Shows a card in large, with words about it, until the player has read them.</summary>
public sealed class ZoomCard : ClientAction
{
    [JsonName("entityID")]
    public EntityID? EntityID { get; set; }

    [JsonName("label")]
    public LocalizableText? Label { get; set; }

    /// <summary>The parts of the card that are pointed out.</summary>
    [JsonName("highlights")]
    public string[] Highlights { get; set; } = [];

    /// <inheritdoc cref="ShowVantrelPopup.Kwargs"/>
    [JsonName("kwargs")]
    public Dictionary<string, string> Kwargs { get; set; } = [];

    public override bool IsShown => true;
}

/// <summary>Shows in large how a unit is ready again and its wounds heal.</summary>
public sealed class ZoomAndRegenerate : ClientAction
{
    [JsonName("entityID")]
    public EntityID? EntityID { get; set; }

    public override bool IsShown => true;
}

/// <summary>One of the players says a line that this client knows the length of.</summary>
public sealed class Voiceover : ClientAction
{
    /// <summary>The key of what is said.</summary>
    [JsonName("voFile")]
    public string VoFile { get; set; } = "";

    public override bool IsShown => true;
}
