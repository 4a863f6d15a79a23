using vantrel.match.emotes;
using vrk.engine.content;

namespace vantrel.match.guidance.popups;

/// <summary>Knows what the players of guided matches say, and for how long.</summary>
public sealed class VOLookup : Asset
{
    [Authored]
    public Entry[] Entries { get; private set; } = [];

    public sealed record Entry
    {
        [Authored]
        public SpeechSource Player { get; init; } = SpeechSource.Player2;

        /// <summary>The name of the sound. Empty if nobody is heard.</summary>
        [Authored]
        public string Clip { get; init; } = "";

        /// <summary>Of the text that is said.</summary>
        [Authored]
        public string Key { get; init; } = "";

        /// <summary>Whether the match waits for it.</summary>
        [Authored]
        public bool Blocking { get; init; }

        /// <summary>In seconds, where there is no sound; 0 for as long as its words take.</summary>
        [Authored]
        public float DurationFallback { get; init; }
    }
}
