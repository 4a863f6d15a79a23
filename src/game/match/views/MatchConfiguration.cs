namespace vantrel.match.views;

/// <summary>Lends the configurations of a match. So many are made in advance that none has to be made while cards move.</summary>
public sealed class MatchConfiguration : ConfigurationPool<VantrelMatchConfiguration>
{
    private const int initialSize = 512;

    protected override void OnCreated()
    {
        for (var i = 0; i < initialSize; i++)
        {
            addConfiguration();
        }
    }

    protected override VantrelMatchConfiguration create() => new();
}
