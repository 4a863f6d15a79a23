namespace vrk.core.prefabs;

/// <summary>The words that have to describe a situation for a template to fit, and with a "!" in front, those that must not.</summary>
public struct PrefabFlavorsMetaData
{
    [Authored]
    private List<string>? flavors;

    public PrefabFlavorsMetaData(IEnumerable<string>? flavors) => this.flavors = flavors?.ToList();

    public readonly int FlavorCount => flavors?.Count ?? 0;

    /// <param name="otherFlavors">The words that describe the situation.</param>
    public readonly bool IsMatch(ICollection<string> otherFlavors)
    {
        foreach (var flavor in flavors ?? [])
        {
            var isUnwanted = flavor.StartsWith('!');

            if (otherFlavors.Contains(isUnwanted ? flavor[1..] : flavor) == isUnwanted)
            {
                return false;
            }
        }

        return true;
    }

    public override readonly string ToString() => string.Join(", ", flavors ?? []);
}
