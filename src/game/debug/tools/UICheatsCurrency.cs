using System.Globalization;

namespace Brinefang;

/// <summary>Changes one balance by what stands in its field.</summary>
public sealed class UICheatsCurrency : Component
{
    public enum ECurrencyType { Coins, Gems }

    public ECurrencyType m_currencyType;
    public TextField m_inputField = null!;

    Currency.Type Money => m_currencyType == ECurrencyType.Gems ? Currency.Type.Gems : Currency.Type.Coins;
    int Balance => m_currencyType == ECurrencyType.Gems ? Currency.gems : Currency.coins;

    public void OnButton_Add() => Change(1);
    public void OnButton_Subtract() => Change(-1);
    public void OnButton_Reset() => Currency.Receive(Money, -Balance);

    /// <summary>No balance falls below 0 or grows beyond what it can hold.</summary>
    void Change(int sign)
    {
        if (!int.TryParse(m_inputField.Text, NumberStyles.None, CultureInfo.InvariantCulture, out var amount)) return;
        Currency.Receive(Money, (int)Math.Clamp(Balance + (long)sign * amount, 0, int.MaxValue) - Balance);
    }
}
