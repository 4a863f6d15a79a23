namespace vrk.core.ui.text.nodes;

/// <summary>A part of an expression. It is evaluated anew each time it is asked.</summary>
public interface IExpressionNode
{
    bool GetAsBoolean();

    bool EquateWith(IExpressionNode other);
}
