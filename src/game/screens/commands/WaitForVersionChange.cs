using System.Collections;

namespace vantrel.commands;

/// <summary>
/// Lets a step-wise task wait until one of the models changes: <c>yield return new WaitForVersionChange(decks, cards);</c>.
/// Each serves for one wait.
/// </summary>
public sealed class WaitForVersionChange : IEnumerator
{
    private readonly IVersionedModel[] models;
    private readonly ulong cachedVersionModel;

    public WaitForVersionChange(params IVersionedModel[] models)
    {
        this.models = models;
        cachedVersionModel = sumOfVersions();
    }

    public object? Current => null;

    public bool MoveNext() => sumOfVersions() == cachedVersionModel;

    public void Reset() => throw new NotImplementedException();

    private ulong sumOfVersions()
    {
        var sum = 0ul;

        foreach (var model in models)
        {
            sum = unchecked(sum + model.Version);
        }

        return sum;
    }
}
