namespace vrk.core.account;

/// <summary>Something that players must accept before they can go on.</summary>
public interface ILegalAcknowledgementText
{
    string Text { get; }
}
