namespace vrk.core.errors;

/// <summary>Gets the outcomes that their producer does not handle itself.</summary>
public interface IHandleErrorInfo
{
    void Handle(ErrorInfo error);
}
