using System.Diagnostics.CodeAnalysis;

namespace vrk.core.binding;

/// <summary>A view of one component of its data.</summary>
/// <typeparam name="T">The component, or an interface or base class of it.</typeparam>
public abstract class Subscriber<T> : Subscriber
    where T : class
{
    private T? _model;

    /// <summary>The first T of the last data object that had one.</summary>
    public T? Model => model;

    [DisallowNull]
    protected override DataComposition? data
    {
        set
        {
            if (value == base.data)
            {
                return;
            }

            base.data = value;

            if (value.TryGetOne(out T? found))
            {
                model = found;
            }
        }
    }

    [DisallowNull]
    protected virtual T? model
    {
        get => _model;
        set
        {
            ArgumentNullException.ThrowIfNull(value);

            if (!ReferenceEquals(value, _model))
            {
                _model = value;
                modelChanged();
            }
        }
    }

    /// <summary>Another model came. Runs after <see cref="Subscriber.dataChanged"/>.</summary>
    protected virtual void modelChanged()
    {
    }
}
