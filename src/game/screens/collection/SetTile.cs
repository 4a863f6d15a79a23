/*
 * Shows a set's name, picture and progress when its model comes, while clicks and the highlight go
 * through the one set filter that the tiles share.
 */
using System.Globalization;
using vantrel.collection.sources;
using vantrel.decks.edit.controls;
using vantrel.decks.edit.filters;
using vrk.engine.drawing;

namespace vantrel.collection;

/// <summary>One set of the collection.</summary>
public sealed class SetTile : Subscriber<CardSourceData>
{
    [Authored]
    private Text title = null!;

    [Authored]
    private Art art = null!;

    [Authored]
    private SceneObject chosen = null!;

    [Authored]
    private Text count = null!;

    [Authored]
    private Visual bar = null!;

    private static SetFilterData filter => ShownFilters.Find().GetOne<SetFilterData>();

    private bool isAlone => filter.SelectedValues is { Count: 1 } values && values.Contains(Model!.SetData.ID);

    public void Event_Choose()
    {
        // Asked before the reset, because it reads the same selection. With A and B chosen, a
        // click on A leaves A alone; another click on A adds nothing back.
        var wasAlone = isAlone;
        filter.Reset();

        if (!wasAlone)
        {
            filter.SelectedValues.Add(Model!.SetData.ID);
        }
    }

    protected override void modelChanged()
    {
        var progress = Model!.GetOne<SetProgress>();
        title.Key = Model.SetData.Name;
        art.Of = Model.SetData.Image;
        count.Value = string.Create(CultureInfo.CurrentCulture, $"{progress.Owned} / {progress.All}");
        // A set without cards gets an empty bar instead of 0 / 0. The cast keeps fractions: 3 of 4
        // gives 0.75, not 0.
        bar.Fill = progress.All == 0 ? 0 : (float)progress.Owned / progress.All;
    }

    /// <summary>
    /// The filter can change while the model stays the same, so the highlight is read anew each
    /// time.
    /// </summary>
    protected override void update()
    {
        if (Model is not null)
        {
            chosen.SetActive(filter.SelectedValues.Contains(Model.SetData.ID));
        }
    }
}
