using vantrel.match.state;
using vrk.engine.drawing;

namespace vantrel.match.emotes;

/// <summary>Says one of the player's emotes to the opponent. The menu that it is in closes, so that each opening says one thing.</summary>
public sealed class PrivateChatEmoteButton : Component
{
    /// <summary>From 0.</summary>
    [Authored]
    private int emoteSlotIndex;

    [Authored]
    private Text buttonText = null!;

    /// <summary>All that is seen of the button. Without a text for it there is none.</summary>
    [Authored]
    private SceneObject button = null!;

    [Authored]
    private DisplayEmoteOptionsOnSelect menu = null!;

    public void SendPrivateChatEmote()
    {
        menu.Event_HideEmote();
        CommandUtil.Execute(new SendEmoteMessage(Finder.FindOrThrow<CurrentMatch>(), EmotesDataProvider.GetEmoteKey(emoteSlotIndex), useKeyLookup: true));
    }

    /// <summary>Each time that the menu opens.</summary>
    protected override void OnEnabled()
    {
        var phrase = EmotesDataProvider.FindPlaymatPhrase(emoteSlotIndex);
        buttonText.Value = phrase ?? "";
        button.SetActive(phrase is not null);
    }
}
