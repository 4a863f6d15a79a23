using System.Collections;
using vantrel.cards.archetypes;
using vantrel.match.guidance.commands;
using vrk.core.match;

namespace vantrel.match.guidance.popups;

/// <summary>Shows one card in large in the middle of the board, before all else, until the player has pressed something.</summary>
public sealed class TutorialZoom : Component
{
    /// <summary>Has the card, and what shows it.</summary>
    [Authored]
    private SubscriptionProvider card = null!;

    /// <summary>All that is seen of it.</summary>
    [Authored]
    private SceneObject all = null!;

    private EntityComponent? entity;

    public bool ZoomActive => all.ActiveSelf;

    public IEnumerator ShowZoomTutorial(EntityComponent shown)
    {
        entity = shown;
        card.Data = shown.Composition;
        all.SetActive(true);

        try
        {
            yield return null;
            yield return new WaitForMouseCommand();
        }
        finally
        {
            all.SetActive(false);
        }
    }

    /// <summary>Shows what the beginning of a turn will do, a moment sooner: the wounds heal.</summary>
    public void FakeRegenerateHealth()
    {
        if (entity is null)
        {
            Log.Error("Tried to FakeRegenerate Health without an EntityID");
        }
        else
        {
            entity.SetAttribute(VantrelAttributes.Health, entity.GetAttribute(VantrelAttributes.Health).OriginalValue);
        }
    }

    protected override void OnStarted() => all.SetActive(false);
}
