/// <summary>A window that the back key can close.</summary>
public interface IClose
{
    void Close();
}
