using vantrel.cards;
using vantrel.match.selection.drag;
using vantrel.match.state;
using vrk.core.input.modules;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.engine.ui;

namespace vantrel.match.emotes;

/// <summary>Tells the other player that this one thinks, whenever they have been asked something and done nothing for a while.</summary>
public sealed class AutoEmoteTimer : Component
{
    private const string thinking = "emote.hmm";

    /// <summary>In seconds.</summary>
    [Authored]
    private float inactivityTimeout = 7;

    private AnimationMatchData match = null!;
    private SceneObject? lastSelected;
    private float emoteTimer;

    /// <summary>The player looks at a card.</summary>
    public void Event_OnPlayerMozStart() => emoteTimer = 0;

    protected override void OnStarted() => match = AnimationMatchData.Find();

    protected override void OnFrame()
    {
        if (noteActivity())
        {
            emoteTimer = 0;
        }

        if (emoteTimer >= inactivityTimeout)
        {
            CommandUtil.Execute(new SendEmoteMessage(CurrentMatch.Instance!, thinking, useKeyLookup: false));
            emoteTimer = 0;
        }

        emoteTimer += Time.Delta;
    }

    /// <returns>Whether the player does something, or has nothing to think about.</returns>
    private bool noteActivity()
    {
        var events = EventSystem.Current;

        if (!Finder.TryFind(out CurrentMatch? current) || current is not { IsPVPGame: true, IsReplay: false, IsObserving: false, EndAnimating: false }
            || match.CurrentPhase == Phases.StartGame
            || !Finder.TryFind(out Selection? selection) || selection.CurrentChoice is null or ISideboardChoice
            || (Finder.TryFind(out ClickAndDrag? drag) && drag.DraggedCard is not null)
            || !events.Exists() || (InputDetector.Current is var devices && devices.Exists() && devices.GetAnyUse()))
        {
            return true;
        }

        var hasChanged = events.Selected != lastSelected;
        lastSelected = events.Selected;
        return hasChanged;
    }
}
