/*
 * Fills a drop-down with the set names in index order, so that an option's position is also the
 * value of DisplayedSet, both when the player chooses and when the model changes.
 */
using vrk.engine.ui;

namespace vantrel.profile.collection;

/// <summary>Lets the player choose the set with the drop-down on its object.</summary>
public sealed class PopulateCollectionStatusSetDropdown : VersionedSubscriber<CollectionProgressData>
{
    private DropDown sets = null!;

    protected override void start()
    {
        sets = this.GetComponentOrThrow<DropDown>();
        sets.OnChanged.AddListener(choose);
    }

    protected override void modelChanged()
    {
        // Otherwise a second model's names would follow the first's, and positions would no longer
        // match set indices.
        sets.Options.Clear();

        for (var i = 0; i < Model!.SetCount; i++)
        {
            sets.Options.Add(Model.GetLocalizedSetName(i));
        }
    }

    protected override void dirtyUpdate()
    {
        sets.SetQuietly(Model!.DisplayedSet);
        sets.ShowOption();
    }

    private void choose(int set) => Model?.DisplayedSet = set;
}
