namespace vantrel.rewards;

/// <summary>An offer that says itself how it is called on the screen of rewards.</summary>
public interface IPresentableRewards
{
    string? Name { get; }

    string? Description { get; }
}
