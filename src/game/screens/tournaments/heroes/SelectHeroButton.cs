/*
 * Validates a button for an owned hero and, after a confirmation, writes that hero into the
 * SelectedData<ArchetypeID> of the preview context. dirtyUpdate copies the hero from the model,
 * Validate checks it against the collection found in start, and ask runs the prompt.
 * SelectHeroCommand waits for the written value, so setting it ends the visit to the screen.
 */
using System.Collections;
using vantrel.collection.preview;
using vantrel.context;
using vantrel.prompts;
using vrk.core.archetypes;
using vrk.core.collection;
using vrk.core.data;
using vrk.core.ui;

namespace vantrel.tournaments.heroes;

/// <summary>Has the player go on with the hero whom they look at. It has to be one of their own.</summary>
public sealed class SelectHeroButton : VersionedSubscriber<SelectedData>, ISelectableValidatorWithTooltip
{
    private Collection collection = null!;
    private ArchetypeID? selectedArchetype;

    public LocalizableText? DisabledTooltip { get; } = new("heroselect.donebutton.disabled.tooltip");

    public bool Validate => selectedArchetype is not null && collection.GetTotalCount(selectedArchetype) > 0;

    public bool enabled => Enabled;

    public void Event_SelectHero() => StartTask(ask());

    protected override void start() => collection = Collection.Find();

    protected override void dirtyUpdate() => selectedArchetype = Model!.Selected?.TryGetOne<ArchetypeComponent>()?.ArchetypeID;

    private IEnumerator ask()
    {
        if (ContextObjectUtil.GetContextObjectByComponent<SelectedData<ArchetypeID>>(CardPreviewContext.ContextName) is not { } choice)
        {
            Log.Error("No context object for Hero selection");
            yield break;
        }

        // Copied before the prompt opens, so that a dirtyUpdate in the meantime can't swap the
        // hero that the player is confirming.
        var hero = selectedArchetype;
        var question = new BinaryPrompt("events.heroselect.confirm.body", "prompt.generic.cancel", "prompt.generic.okay", "events.heroselect.confirm.title");
        yield return new DisplayVantrelPrompt(VantrelModalScope.Scene, question);

        if (question.Result)
        {
            choice.Selected = hero;
        }
    }
}
