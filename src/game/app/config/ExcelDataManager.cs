namespace Brinefang;

/// <summary>The tables made from spreadsheets.</summary>
public static class ExcelDataManager
{
    public static void readAllData() => ActivityBase.readAllData();
}
