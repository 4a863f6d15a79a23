namespace vrk.core.rendering;

/// <summary>Lends the records that say how things are shown.</summary>
public interface IConfigurationFactory
{
    /// <summary>Takes back all that was lent. What is lent from now on is as new.</summary>
    void PrimeConfigurations();

    /// <summary>Lends one until the next <see cref="PrimeConfigurations"/>.</summary>
    VisibilityConfiguration GetConfiguration();
}

internal static class ConfigurationFactoryExtensions
{
    /// <summary>How an item is shown in this frame. One that isn't among the cards yet is added, hidden at first.</summary>
    public static VisibilityConfiguration GetConfig(
        this IConfigurationFactory factory, Dictionary<DataComposition, VisibilityConfiguration> cards, DataComposition item)
    {
        if (!cards.TryGetValue(item, out var configuration))
        {
            configuration = factory.GetConfiguration();
            cards.Add(item, configuration);
        }

        return configuration;
    }
}
