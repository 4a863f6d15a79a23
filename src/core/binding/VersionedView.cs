using vrk.core.data;

namespace vrk.core.binding;

/// <summary>
/// A view that renders whenever its model's version has moved, in its per-frame hook. It needs no provider: code gives it the
/// model. Subclasses that override the engine's hooks call the base.
/// </summary>
public abstract class VersionedView<T> : Component, IView<T>
    where T : class, IVersionedModel
{
    private T? model;
    private bool started;

    /// <summary>The version that was last rendered; 0 for none.</summary>
    private ulong cachedModelVersion;

    public virtual T? Model
    {
        get => model;
        set
        {
            if (!ReferenceEquals(value, model))
            {
                cachedModelVersion = 0;
                model = value;
                modelChanged();
            }
        }
    }

    protected virtual ulong currentModelVersion => Model!.Version;

    protected override void OnStarted() => started = true;

    /// <summary>What changed while the view was disabled shows at once.</summary>
    protected override void OnEnabled()
    {
        if (started)
        {
            renderIfChanged();
        }
    }

    protected override void OnFrame() => renderIfChanged();

    /// <summary>Another model, or none, was set. It is not rendered yet.</summary>
    protected virtual void modelChanged()
    {
    }

    /// <summary>Shows the model as it is now.</summary>
    protected abstract void dirtyUpdate();

    private void renderIfChanged()
    {
        if (Model.Exists() && currentModelVersion is var current && current != cachedModelVersion)
        {
            cachedModelVersion = current;
            dirtyUpdate();
        }
    }
}
