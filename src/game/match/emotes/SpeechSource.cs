namespace vantrel.match.emotes;

/// <summary>Who says something in a match. The first two are the players, as <see cref="state.Player"/> has them.</summary>
public enum SpeechSource
{
    Player1,
    Player2,

    /// <summary>Anybody else.</summary>
    ThirdParty,

    /// <summary>Nobody.</summary>
    None,
}
