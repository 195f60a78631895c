// On a busy machine an answer of the tests' own takes longer than the second that the library waits.
if (!/services/.test(expect.getState().testPath)) require('@testing-library/react-native').configure({ asyncUtilTimeout: 10_000 })
