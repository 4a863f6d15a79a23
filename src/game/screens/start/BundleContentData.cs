using vantrel.content.messages;
using vrk.core.commands;

namespace vantrel.start;

/// <summary>There is packed content to download.</summary>
public sealed class BundleContentData : ContentData
{
    public override bool TakesTheScreen => true;

    public override Command CreateUpdate() => new UpdateBundlesCommand();
}
