using vantrel.match.state;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.engine.animation;

namespace vantrel.match.hints;

/// <summary>Tells the animator beside it whether the player can choose certain places of the match and none of certain others.</summary>
public sealed class AnimateWhenSelectable : Component
{
    [Authored]
    private List<EntityNames> trueWhenSelectable = [];

    [Authored]
    private List<EntityNames> falseWhenSelectable = [];

    [Authored]
    private string animParamName = "selectableEntity";

    private Animator animator = null!;
    private ISelectionNode? seenChoice;
    private bool wasSelectable;

    /// <summary>An animator that was hidden has forgotten it.</summary>
    protected override void OnEnabled() => (seenChoice, wasSelectable) = (null, false);

    protected override void OnStarted() => animator = this.GetComponentOrThrow<Animator>();

    protected override void OnFrame()
    {
        if (!Finder.TryFind(out Selection? selection) || selection.CurrentChoice == seenChoice)
        {
            return;
        }

        seenChoice = selection.CurrentChoice;
        var isSelectable = seenChoice is IEntityListSelection choice && applies(choice);

        if (isSelectable != wasSelectable)
        {
            wasSelectable = isSelectable;
            animator.SetBool(animParamName, isSelectable);
        }
    }

    /// <summary>By itself, since a lambda would take memory in every frame.</summary>
    private bool applies(IEntityListSelection choice) => trueWhenSelectable.Count > 0
        && trueWhenSelectable.TrueForAll(name => isOffered(name, choice)) && !falseWhenSelectable.Exists(name => isOffered(name, choice));

    private static bool isOffered(EntityNames name, IEntityListSelection choice) =>
        MatchQueues.Find().GetSelectionTimeline?.Entities is { } entities && name.ToEntity(entities) is { } place
        && choice.AvailableSelections.Contains(place.EntityID);
}
