using System.Diagnostics.CodeAnalysis;

namespace vrk.core.binding;

/// <summary>
/// A view that renders whenever its model's version has moved. It also renders at once whenever a data object brings a
/// model, and again after it was disabled.
/// </summary>
public abstract class VersionedSubscriber<T> : Subscriber<T>
    where T : class, IVersionedModel
{
    /// <summary>The version that was last rendered; 0 for none.</summary>
    private ulong cached;

    [DisallowNull]
    protected override T? model
    {
        set
        {
            base.model = value;
            cached = version;
            dirtyUpdate();
        }
    }

    protected virtual ulong version => Model!.Version;

    protected override void update()
    {
        base.update();

        if (Model.Exists() && version is var current && current != cached)
        {
            cached = current;
            dirtyUpdate();
        }
    }

    protected override void onDisable()
    {
        base.onDisable();
        cached = 0;
    }

    /// <summary>Shows the model as it is now.</summary>
    protected abstract void dirtyUpdate();
}
