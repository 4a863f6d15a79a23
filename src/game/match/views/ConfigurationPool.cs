/*
 * Lends configurations from a growing list in order and makes a new one only when the list is used
 * up. PrimeConfigurations starts a pass by going back to the first, so a borrower must not count
 * on its configuration beyond that.
 */
using vrk.core.rendering;

namespace vantrel.match.views;

/// <summary>Lends configurations to whoever wants something shown. The next pass gets the same ones.</summary>
public abstract class ConfigurationPool<T> : Component, IConfigurationFactory
    where T : VantrelConfiguration
{
    private readonly List<T> pooledConfigurations = [];
    private int leaseIdx;

    public void PrimeConfigurations() => leaseIdx = 0;

    public VisibilityConfiguration GetConfiguration()
    {
        // leaseIdx rises by one per loan, so it can reach the count but not pass it.
        if (leaseIdx == pooledConfigurations.Count)
        {
            addConfiguration();
        }

        var configuration = pooledConfigurations[leaseIdx++];
        // Removes what the borrower of an earlier pass has set.
        configuration.Reset();
        return configuration;
    }

    protected abstract T create();

    protected void addConfiguration()
    {
        var configuration = new DataComposition(capacity: 5).Add(create());
        configuration.AttachComponents();
        pooledConfigurations.Add(configuration);
    }
}
