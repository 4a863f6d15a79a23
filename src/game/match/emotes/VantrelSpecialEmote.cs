using vrk.core.match;
using vrk.core.match.messages;

namespace vantrel.match.emotes;

/// <summary>Somebody in a match says what the server has written for them.</summary>
public sealed class VantrelSpecialEmote : ClientAction
{
    [JsonName("value")]
    public Line Value { get; set; } = new();

    public override bool IsShown => true;

    [VrkJsonMessage]
    public sealed class Line
    {
        /// <summary>One of the players, or anything else for somebody who isn't seen in the match.</summary>
        [JsonName("SourceObject")]
        public EntityID? SourceObject { get; set; }

        [JsonName("Message")]
        public LocalizableTextVariables? Message { get; set; }

        /// <summary>The name of a picture of whoever isn't seen.</summary>
        [JsonName("Image")]
        public string? Image { get; set; }

        /// <summary>Whether the match waits until it is said.</summary>
        [JsonName("Blocking")]
        public bool Blocking { get; set; }

        /// <summary>The sound that goes with it.</summary>
        [JsonName("VoiceOverAudioItem")]
        public string? VoiceOverAudioItem { get; set; }

        /// <summary>In seconds.</summary>
        [JsonName("Duration")]
        public float Duration { get; set; }

        /// <summary>What the line waits for, such as "WaitForDidaruTotemReady".</summary>
        [JsonName("Tags")]
        public List<string> Tags { get; set; } = [];

        /// <summary>Where the picture lies that <see cref="Image"/> names, which takes the place of {0}.</summary>
        [JsonName("Path")]
        public string Path { get; set; } = "{0}_256";

        /// <summary>The part of that picture which is shown.</summary>
        [JsonName("Sprite")]
        public string Sprite { get; set; } = "3rdParty";
    }
}
