using System.Collections;
using vantrel.prompts;
using vantrel.store.messages;
using vrk.core.serverData;

namespace vantrel.store.purchases;

/// <summary>A shop that takes money for gems.</summary>
public interface IExternalStore
{
    /// <summary>Has the player pay.</summary>
    /// <param name="heap">What they want.</param>
    /// <param name="missing">How many gems are missing for something else; 0 if nothing is.</param>
    /// <param name="scope">Where they are asked.</param>
    /// <param name="isPaid">Is told whether they did.</param>
    IEnumerator Pay(GemHeap heap, int missing, VantrelModalScope scope, Action<bool> isPaid);
}

/// <summary>Has the shop of the platform on which the game runs.</summary>
[LoadedAtSignIn]
public sealed class VantrelIAPStoreFactory : Component, IAsyncData
{
    public bool Initialized { get; private set; }

    /// <summary>Only once this is initialized.</summary>
    public IExternalStore Store { get; private set; } = null!;

    /// <summary>No platform that the game runs on has a shop of its own.</summary>
    public void Request() => (Store, Initialized) = (new NoExternalStore(), true);
}

/// <summary>Stands in where there is no shop that takes money: gems cost nothing, and players are told so before they take them.</summary>
public sealed class NoExternalStore : IExternalStore
{
    public IEnumerator Pay(GemHeap heap, int missing, VantrelModalScope scope, Action<bool> isPaid)
    {
        var question = new BinaryPrompt(
            L.LT("store.gems.question", L.Amount(heap.Gems)), "store.gems.no", "store.gems.yes",
            missing > 0 ? L.LT("store.gems.missing", L.Amount(missing)) : "store.gems.title", dismissChoice: false);
        yield return new DisplayVantrelPrompt(scope, question);
        isPaid(question.Result);
    }
}
