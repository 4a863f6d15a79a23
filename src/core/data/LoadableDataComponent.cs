namespace vrk.core.data;

/// <summary>How far the loading of several things has come.</summary>
public sealed class LoadableDataComponent(List<LoadableDataViewModel> viewModels) : VersionedDataComponent
{
    /// <summary>The very list that the component was made with.</summary>
    public List<LoadableDataViewModel> ViewModels { get; } = viewModels;

    /// <summary>From 0 to 1. Without anything to load it is 1.</summary>
    public float Progress
    {
        get
        {
            var sum = 0f;

            foreach (var model in ViewModels)
            {
                sum += model.Progress;
            }

            return ViewModels.Count == 0 ? 1 : sum / ViewModels.Count;
        }
    }

    public override ulong Version
    {
        get
        {
            var sum = base.Version;

            foreach (var model in ViewModels)
            {
                sum += model.Version;
            }

            return sum;
        }
    }

    public override DataComponent Clone() => new LoadableDataComponent(ViewModels);

    public override string ToString() =>
        $"LoadableDataComponent\n  Progress = {Progress}\n  Models ({string.Join(", ", ViewModels)})";
}
