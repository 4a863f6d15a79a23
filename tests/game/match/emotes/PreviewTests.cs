using vantrel.match.emotes;

namespace vantrel.match.tests.emotes;

public sealed class PreviewTests
{
    /// <summary>Words that are no emote look like none.</summary>
    [Theory]
    [InlineData("emote.taunt", true)]
    [InlineData("emote.hmm", false)]
    public void Bubble_IsStyledByTheEmote(string key, bool isEmote)
    {
        using var game = new HeadlessGame(Repository.Content);
        game.Open("test/Emotes");
        L.Localizer.SetPairs(new Dictionary<string, string> { [key] = "Are you sure?" });
        game.Find<VantrelEmoteProcessor>().HandlePreviewEmote(key);
        game.RunFrames(2);

        var bubble = game.Find<PlayerSpeechBubble>("MyWords");
        Assert.Equal("Are you sure?", bubble.Speech);
        var emote = game.Find<EmotesDataProvider>().GetEmoteForLocKey(key)?.Composition;
        Assert.Equal(isEmote, emote is not null && emote == bubble.Object.GetComponentInChildren<SubscriptionProvider>()!.Data);
    }
}
