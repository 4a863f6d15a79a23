using vantrel.content.messages;

namespace vantrel.store.singles.messages;

/// <summary>Some cards have other prices than before.</summary>
public sealed class OverridePricesContentData : ContentData
{
    public override Command CreateUpdate() => new UpdateOverridePricesCommand();
}
