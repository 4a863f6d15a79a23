/*
 * Checks in the emote test scene that words and emotes come out right, both in a speech bubble and
 * in a view that stands alone. Each test first gives the localizer the words for its key, then
 * triggers the display and runs two frames before it reads the result.
 */
using vantrel.match.emotes;
using vrk.engine.drawing;
using vrk.engine.ui;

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
        // For emote.taunt the bubble has to hold the very composition that the provider returns.
        // For emote.hmm a missing emote makes the left half false, and the bubble's children are
        // then not searched.
        Assert.Equal(isEmote, emote is not null && emote == bubble.Object.GetComponentInChildren<SubscriptionProvider>()!.Data);
    }

    /// <summary>Its name says what it is for.</summary>
    [Fact]
    public void Emote_ThatIsShownAlone_SaysItsWords()
    {
        using var game = new HeadlessGame(Repository.Content);
        game.Open("test/Emotes");
        L.Localizer.SetPairs(new Dictionary<string, string> { ["emote.taunt"] = "Are you sure?" });
        var view = game.Load<SubscriptionProvider>("cards/views/Emote").Copy(game.Find<Canvas>().Transform);
        view.Data = game.Find<EmotesDataProvider>().GetEmoteForLocKey("emote.taunt")!.Composition;
        game.RunFrames(2);
        Assert.Equal("Are you sure?", view.Object.GetComponentInChildren<Text>()!.Value);
    }
}
