using vrk.core.data.composition;
using vrk.core.rendering;

namespace vantrel.match.views;

/// <summary>Lends the configurations of a match. So many are made in advance that none has to be made while cards move.</summary>
public sealed class MatchConfiguration : Component, IConfigurationFactory
{
    private const int initialSize = 512;

    private readonly List<VantrelMatchConfiguration> pooledConfigurations = new(initialSize);
    private int leaseIdx;

    public void PrimeConfigurations() => leaseIdx = 0;

    public VisibilityConfiguration GetConfiguration()
    {
        if (leaseIdx == pooledConfigurations.Count)
        {
            addConfiguration();
        }

        var configuration = pooledConfigurations[leaseIdx++];
        configuration.Reset();
        return configuration;
    }

    protected override void OnCreated()
    {
        for (var i = 0; i < initialSize; i++)
        {
            addConfiguration();
        }
    }

    private void addConfiguration()
    {
        var configuration = new DataComposition(capacity: 5).Add(new VantrelMatchConfiguration());
        configuration.AttachComponents();
        pooledConfigurations.Add(configuration);
    }
}
